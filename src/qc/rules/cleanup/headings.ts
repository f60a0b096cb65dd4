import { CJK, countCjk, pattern, withoutWhitespace } from '#/qc/rules/wording';

/** The end of a heading: a colon, or the bracket of "【检查所见】" with or without a colon. */
const HEADING_COLON = '(?:】\\s*[:：]?|[:：])';

/** The kind of examination, with which a heading may begin: "超声所见". */
const EXAMINATION = '(?:检查|影像学?|放射学?|超声|内镜|[B彩]超|显像|造影|图像|[XＸ]线|DR|CT|MRI?)';

/** Long headings of the conclusions: "影像诊断结果". If only 诊断 matched, 结果 would count as the first conclusion. */
const DIAGNOSIS = `${EXAMINATION}?诊断(?:结论|结果|提示|意见|印象)`;
const IMPRESSION = `(?:${DIAGNOSIS}|${EXAMINATION}(?:诊断|结论|意见|印象)|^${EXAMINATION}提示$|超声提示|${EXAMINATION}?(?:提示|意见)(?=\\s*[:：】])|印\\s*象|结\\s*论|诊\\s*断)`;

const FINDINGS = `${EXAMINATION}(?:所见|表现|描述)`;

const FIND_H = pattern()`(?:${FINDINGS}|(?:${EXAMINATION}|M型)?测量?值(?=\s*[:：])|所\s*见)\s*${HEADING_COLON}?`;
const IMP_H = pattern()`${IMPRESSION}\s*${HEADING_COLON}?`;
const CERTAIN_IMPRESSION = `(?:${DIAGNOSIS}|(?:影像学?|放射学?|CT|MRI?|超声)诊断|检查结论|影像结论|超声提示|印象)`;

export const HEADINGS = {
  findings: FIND_H,
  impression: IMP_H,
  /** The heading 结论 (conclusion) above the findings. Not 临床诊断 (referring doctor's diagnosis) or 影像诊断报告 (title). */
  impressionAboveFindings: pattern()`^【?(?:${CERTAIN_IMPRESSION}|结论)${HEADING_COLON}`,
  /** Heading of conclusions without findings. 诊断 (diagnosis) and 结论 (conclusion) alone may be screen buttons. */
  impressionWithoutFindings: pattern()`${CERTAIN_IMPRESSION}${HEADING_COLON}?`,
};

/** The words before a signature. "已电话报告医生" (told the doctor by telephone) and "请报告医师复核" are no signatures. */
const SIGNER =
  '(?<![已请由与经向]|电话|通知|告知|联系|咨询|建议)(?:检查|书写|审核|报告|诊断)医[生师](?!复核|复阅|会诊|联系|沟通)';
const END_H = pattern()`${SIGNER}|记录医生|医[师生]签名|签\s*名|(?<!危急值)(?:报告|审核)(?:日期|时间)|打印时间|查询结果`;
export const EXAM_H = pattern()`(?:检查项目|检查部位|检查名称|检查方法)\s*${HEADING_COLON}\s*([^\s:：]{2,30})`;

/** An examination alone on its line: "胸部CT平扫". */
export const EXAM_TITLE =
  /^[^，,。；;:：]{0,12}(?:CT|MR|DR|[XＸ]线|[B彩]超|超声|钼靶|造影|[胸平]片|[正侧斜]位)(?:平扫|增强|扫描|检查|成像|片|[A-Z+＋]|[（(][^）)]*[）)])*$/;

const HEADER_FIELD = /患者|姓名|编号|住院号|门诊号|检查号|病床|床号|申请科室|临床诊断|检查类型/;
/** The full stop before a heading or a signature that follows on the same line. */
const SECTION_BREAK = pattern('g')`。(?=[ ]*(?:【?(?:${IMPRESSION}|${FINDINGS})\s*${HEADING_COLON}|${END_H.source}))`;
/** A last conclusion that has no full stop, but a signature after it on the same line. */
const CONCLUSION_BEFORE_SIGNATURE = pattern(
  'gm',
)`^(?:【?${IMPRESSION}${HEADING_COLON})?[^:：。\n]{3,}?(?=${SIGNER}(?:[:：]|[${CJK}]{2,3}$))`;

/** Returns where a signature or a date begins that ends the report, or -1. */
export const signatureStart = (text: string) => text.search(END_H);
export const isSignatureOrDate = (line: string) => signatureStart(withoutWhitespace(line)) >= 0;
export const isHeaderField = (line: string) => HEADER_FIELD.test(line);

/** Puts a line break before a heading or a signature that follows other text on the same line. */
export const breakBeforeSections = (text: string) =>
  text.replace(SECTION_BREAK, '。\n').replace(CONCLUSION_BEFORE_SIGNATURE, '$&\n');

/** True if a line begins with the heading and its colon, or contains only the heading. */
export function opensWith(line: string, heading: RegExp): boolean {
  const text = withoutWhitespace(line);
  const match = heading.exec(text);
  if (!match) return false;
  const textBefore = text.slice(0, match.index).replace(/^[一二三四五]、/, '');
  return match[0] === text || (/[:：】]$/.test(match[0]) && countCjk(textBefore) === 0);
}

function isHeading(line: string, heading: RegExp): boolean {
  if (opensWith(line, heading)) return true;
  const text = withoutWhitespace(line);
  // A header field or a signature is no heading, although it may look like one: "临床诊断：肺炎", "诊断医师：…".
  if (!heading.test(text) || isHeaderField(text) || isSignatureOrDate(text)) return false;
  return countCjk(text.replace(heading, '')) < 6;
}

/** Returns the line numbers of the headings, or -1. Some hospitals put the conclusions above the findings. */
function findHeadings(lines: readonly string[]) {
  const findings = lines.findIndex(line => isHeading(line, HEADINGS.findings));
  const impressionBelow = lines.findIndex((line, index) => index > findings && isHeading(line, HEADINGS.impression));
  const impressionAbove = lines.findIndex(
    (line, index) => index < findings && HEADINGS.impressionAboveFindings.test(withoutWhitespace(line)),
  );
  return { findings, impressionBelow, impressionAbove };
}

function signatureAfter(lines: readonly string[], heading: number): number {
  const signature = lines.findIndex((line, index) => index > heading && isSignatureOrDate(line));
  return signature < 0 ? lines.length : signature;
}

/** A part of the report, from line `start` up to line `end`. */
export type Section = { start: number; end: number; hasHeading: boolean };

/** Finds the findings and the conclusions of a report. `start` and `end` are the limits of the whole report. */
export function findSections(lines: readonly string[]) {
  const { findings: findingsHeading, impressionBelow, impressionAbove } = findHeadings(lines);
  const start = Math.max(findingsHeading, 0);
  const end = signatureAfter(lines, Math.max(start, impressionBelow));
  const findings: Section = { start, end, hasHeading: findingsHeading >= 0 };
  if (impressionBelow >= 0) {
    const impression: Section = { start: impressionBelow, end, hasHeading: true };
    return { start, end, findings: { ...findings, end: impressionBelow }, impression };
  }
  if (impressionAbove < 0) return { start, end, findings, impression: null };
  const impressionEnd = Math.min(start, signatureAfter(lines, impressionAbove));
  const impression: Section = { start: impressionAbove, end: impressionEnd, hasHeading: true };
  return { start: impressionAbove, end, findings, impression };
}

export function afterHeading(line: string, heading: RegExp): string {
  const text = line.replace(/\s+/g, ' ');
  const match = heading.exec(text);
  return match ? text.slice(match.index + match[0].length) : text;
}
