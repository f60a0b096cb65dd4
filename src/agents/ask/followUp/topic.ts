/** A knowledge article that the doctor wants to ask about. */
export type AskTopic = { title: string; kind?: string; subs: readonly string[] };

/** Returns the words between the quotation marks in "关于「…」" (about "…"). */
export const quotedSubject = (title: string): string | undefined => /关于「([^」]{2,})」/.exec(title)?.[1];

/** Words at the end of a title that only say what kind of text it is: 研究进展 (research progress), 指南 (guideline). */
const KIND_OF_TEXT =
  /的?(?:研究进展|最新进展|进展|研究|综述|临床价值|应用价值|诊断价值|中的应用|的应用|临床应用|处理|处置|诊治|诊疗|管理|专家共识|共识|指南|解读)(?:（\d{4}[^）]*）)?$/;

/** Returns what a title is about, without its subtitle and without words such as "guideline". */
export function coreTopic(title = ''): string {
  const unquoted = (quotedSubject(title) ?? title).replace(/[《》「」]/g, '').trim();
  const withoutSubtitle = unquoted.split(/[：:｜|]/, 1)[0]!.trim() || unquoted;
  const core = withoutSubtitle.replace(KIND_OF_TEXT, '').trim();
  return core.length >= 2 ? core : title.trim();
}

const KIND_WORDS = [
  ['guideline', /指南|共识|推荐|声明/],
  ['paper', /研究|进展|分析|价值|随机|队列|meta|荟萃/i],
  ['grading', /分级|分类|RADS|分型/i],
  ['ddx', /鉴别/],
] as const;

export const guessKind = (title: string, kind?: string): string =>
  kind || (KIND_WORDS.find(([, words]) => words.test(title))?.[0] ?? '');
