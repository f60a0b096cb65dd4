import { CJK, countCjk, NUM, pattern } from '#/qc/rules/wording';

// A photographed screen brings buttons, counters and scraps at the ends of its lines. They go; whatever could be a
// measurement, a grade, a side or a denial stays, because the cleaned text becomes the doctor's report.

const TAIL_KEEP = 'ct mr mri t1 t2 us pet dwi adc hcc mt ca cm mm hu ml % ） )'.split(' ');

const ABBREVIATIONS = new Set(
  `CT MR MRI MRA MRV MRCP CTA CTV CTU CTP DWI ADC PWI SWI FLAIR STIR PET SUV SPECT HU DSA US CDFI PSV EDV RI PI
  TIRADS BIRADS LIRADS PIRADS ORADS RADS ACR ASPECTS NT IVC LAD RCA LCX PICC CBD VR MIP MPR ROI DR CR AP ECG ICA MCA
  ACA PCA HCC PVTT COPD MT CA BPD HC AC FL CRL AFI`.split(/\s+/),
);

const UI_RESIDUE = [
  /查\s*看\s*模\s*式/g,
  /电\s*子\s*病\s*历/g,
  /阴\s*阳\s*性\s*[:：]?\s*[阴阳]?\s*性?/g,
  /\b\d{1,4}\s*\/\s*\d{3,4}\b/g,
  // Within a sentence these are words of the report: "椎间隙保存，未见狭窄".
  /(?!(?<=[\u4e00-\u9fa5，]).*[，。；])(?:开始修订|下一个|上一个|预览|打印|读片|保存|提交|审核通过|修改登记|影像评分|报告评分|查询结果)[^\s。；]{0,3}/g,
  /[四口□田]?\s*模\s*板/g,
  /[»>›]{2,}/g,
];

export const MEASUREMENT = pattern('i')`[-+−<>≤≥]?${NUM}(?:\s*[×x*~-]\s*${NUM})*\s*(?:[cm]m|[厘毫]米|ml|HU|%)`;
/** A count or a category that a line break has parted from its words: "BI-RADS⏎4a类". */
const COUNTED = /\d+(?:[枚个处]|[a-c]?[类级]|点(?:钟|方向))/i;
const FIGURE = /[\d０-９①-⑳Ⅰ-ⅻ%％]|\b(?:I{1,3}|IV|VI{0,3})[A-Ca-cF]?\b|\b(?:[cC][mM]|[mM][mMlL]|H[Uu])\b/;
/** A category or a product that a blank parts: "LI-RADS LR-M", "Stanford A", "12 ×⏎8mm". */
const WITH_BLANK = /(?:(?:RADS|Stanford)\s+\S+|\d\s+[×x*])$/;
/** What a word of the report may begin with, figures apart. */
const WORD = `${CJK}A-Za-zα-ωⅠ-ⅻ(（“`;
/** What a screen's frames and buttons are read as. */
export const FRAMES = '口回三丨田';
/** Behind a full stop anything else may begin a word. */
const SCRAPS = pattern()`(?<=[。；])(?:[^${WORD}\d。；]|[${FRAMES}])+$`;

const RAW_TAIL = pattern()`\s+([^${CJK}\s，。；、：（）]{1,3})$`;
const TAIL = pattern()`\s+([^${CJK}\s]{1,4})$`;
const HEAD = pattern()`^[^${WORD}]*`;
const ODD = pattern('g')`[^${CJK}A-Za-z\d\s，。；：、（）().%/×*+~-]`;

function cutScrap(line: string, tail: RegExp, keep: readonly string[] = []): string {
  const match = tail.exec(line);
  if (!match) return line;
  const [rest, scrap] = [line.slice(0, match.index), match[1]!];
  return FIGURE.test(scrap) || WITH_BLANK.test(line) || keep.includes(scrap.toLowerCase()) ? line : rest;
}

function fourTimes(text: string, step: (text: string) => string): string {
  return step(step(step(step(text))));
}

/** Cuts short scraps from a raw line, while blanks still tell them from the text. */
export const preStripTail = (line: string) => fourTimes(line.trimEnd(), rest => cutScrap(rest, RAW_TAIL, TAIL_KEEP));

export function stripUi(text: string): string {
  return UI_RESIDUE.reduce((rest, residue) => rest.replace(residue, ' '), text)
    .replace(/\s+/g, ' ')
    .trim();
}

/** Cuts numbering, bullets and frame lines. */
export function stripHead(text: string): string {
  const figures = [text.search(MEASUREMENT), text.search(COUNTED)].filter(at => at >= 0);
  return text
    .slice(Math.min(HEAD.exec(text)![0].length, ...figures))
    .replace(/^[|丨[\]{}]+/, '')
    .trim();
}

export function stripTail(text: string): string {
  return fourTimes(text, rest =>
    cutScrap(rest, TAIL)
      .replace(/[一二三丨|_\-—=~]{2,}$/, '')
      .replace(SCRAPS, '')
      .trim(),
  );
}

/** Whether a cleaned line is report text and not what recognition made of a toolbar. */
export function looksLikeText(text: string): boolean {
  if (MEASUREMENT.test(text) || COUNTED.test(text) || /RADS|SUV|T[12]WI|[A-Z][<>=≤≥]\d|^[CTLS]\d{1,2}[-/]/.test(text))
    return true;
  const chinese = countCjk(text);
  if (chinese < 10 && text.match(/[A-Z]{2,}/g)?.some(run => !ABBREVIATIONS.has(run))) return false;
  if (/[。；]$/.test(text)) return chinese >= 2;
  return chinese >= 4 && (text.match(ODD)?.length ?? 0) < 0.15 * text.length;
}
