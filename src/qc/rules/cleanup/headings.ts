import { CJK, countCjk, pattern, withoutWhitespace } from '#/qc/rules/wording';

/** Many reporting systems write 【检查所见】, with or without a colon after it. */
const HEADING_COLON = '(?:】\\s*[:：]?|[:：])';

/** What a heading may name before its last word. */
const EXAMINATION = '(?:检查|影像学?|放射学?|超声|内镜|[B彩]超|显像|造影|图像|[XＸ]线|DR|CT|MRI?)';

/** "诊断意见", "影像诊断结果": the whole of it, or its last word would begin the first conclusion. */
const DIAGNOSIS = `${EXAMINATION}?诊断(?:结论|结果|提示|意见|印象)`;
const IMPRESSION = `(?:${DIAGNOSIS}|${EXAMINATION}(?:诊断|结论|意见|印象)|^${EXAMINATION}提示$|超声提示|${EXAMINATION}?(?:提示|意见)(?=\\s*[:：】])|印\\s*象|结\\s*论|诊\\s*断)`;

const FINDINGS = `${EXAMINATION}(?:所见|表现|描述)`;

export const FIND_H = pattern()`(?:${FINDINGS}|(?:${EXAMINATION}|M型)?测量?值(?=\s*[:：])|所\s*见)\s*${HEADING_COLON}?`;
export const IMP_H = pattern()`${IMPRESSION}\s*${HEADING_COLON}?`;
const CERTAIN_IMPRESSION = `(?:${DIAGNOSIS}|(?:影像学?|放射学?|CT|MRI?|超声)诊断|检查结论|影像结论|超声提示|印象)`;
/** A bare 诊断 or 结论 may label anything on a screen: it counts only below the findings. */
export const CERTAIN_IMP_H = pattern()`${CERTAIN_IMPRESSION}${HEADING_COLON}?`;
/** Above the findings stand "临床诊断：", "提示：请携带旧片" and the title 影像诊断报告, too. */
export const FIRST_IMP_H = pattern()`^【?(?:${CERTAIN_IMPRESSION}|结论)${HEADING_COLON}`;
/** "已电话报告医生" and "请报告医师复核" say what was or should be done, and are no signatures. */
const SIGNER =
  '(?<![已请由与经向]|电话|通知|告知|联系|咨询|建议)(?:检查|书写|审核|报告|诊断)医[生师](?!复核|复阅|会诊|联系|沟通)';
export const END_H = pattern()`${SIGNER}|记录医生|医[师生]签名|签\s*名|(?<!危急值)(?:报告|审核)(?:日期|时间)|打印时间|查询结果`;
export const EXAM_H = pattern()`(?:检查项目|检查部位|检查名称|检查方法)\s*${HEADING_COLON}\s*([^\s:：]{2,30})`;

/** "胸部CT平扫", alone on its line. */
export const EXAM_TITLE =
  /^[^，,。；;:：]{0,12}(?:CT|MR|DR|[XＸ]线|[B彩]超|超声|钼靶|造影|[胸平]片|[正侧斜]位)(?:平扫|增强|扫描|检查|成像|片|[A-Z+＋]|[（(][^）)]*[）)])*$/;

const HEADER_FIELD = /患者|姓名|编号|住院号|门诊号|检查号|病床|床号|申请科室|临床诊断|检查类型/;
const RUN_ON = pattern('g')`。(?=[ ]*(?:【?(?:${IMPRESSION}|${FINDINGS})\s*${HEADING_COLON}|${END_H.source}))`;
/** A last conclusion without its full stop, and a signature on the same line. */
const SIGNED_LINE = pattern(
  'gm',
)`^(?:【?${IMPRESSION}${HEADING_COLON})?[^:：。\n]{3,}?(?=${SIGNER}(?:[:：]|[${CJK}]{2,3}$))`;

export const isHeaderField = (line: string) => HEADER_FIELD.test(line);

/** Gives findings, an impression or a signature that runs on after the part before it a line of its own. */
export const breakBeforeSections = (text: string) => text.replace(RUN_ON, '。\n').replace(SIGNED_LINE, '$&\n');

/** With its colon at the head of a line, or alone on it, a heading can be nothing else. */
export function opensWith(line: string, heading: RegExp): boolean {
  const text = withoutWhitespace(line);
  const match = heading.exec(text);
  if (!match) return false;
  const lead = text.slice(0, match.index).replace(/^[一二三四五]、/, '');
  return match[0] === text || (/[:：】]$/.test(match[0]) && countCjk(lead) === 0);
}

function isHeading(line: string, heading: RegExp): boolean {
  if (opensWith(line, heading)) return true;
  const text = withoutWhitespace(line);
  // "临床诊断：肺炎" and "诊断医师：…" only look like headings.
  return heading.test(text) && !isHeaderField(text) && !END_H.test(text) && countCjk(text.replace(heading, '')) < 6;
}

/** The lines of the two headings, -1 for one that is absent, and where the body and its parts begin and end. */
export function findSections(lines: readonly string[]) {
  const findings = lines.findIndex(line => isHeading(line, FIND_H));
  const below = lines.findIndex((line, at) => at > findings && isHeading(line, IMP_H));
  // Some hospitals put the conclusion first.
  const impression =
    below < 0 ? lines.findIndex((line, at) => at < findings && FIRST_IMP_H.test(withoutWhitespace(line))) : below;
  const signedAfter = (heading: number) => {
    const end = lines.findIndex((line, at) => at > heading && END_H.test(withoutWhitespace(line)));
    return end < 0 ? lines.length : end;
  };
  const end = signedAfter(Math.max(findings, impression, 0));
  const isFirst = impression >= 0 && impression < findings;
  return {
    findings,
    impression,
    start: isFirst ? impression : Math.max(findings, 0),
    end,
    seenEnd: impression < 0 || isFirst ? end : impression,
    concludedEnd: isFirst ? Math.min(findings, signedAfter(impression)) : end,
  };
}

/** What follows the heading on its line. */
export function afterHeading(line: string, heading: RegExp): string {
  const text = line.replace(/\s+/g, ' ');
  const match = heading.exec(text);
  return match ? text.slice(match.index + match[0].length) : text;
}
