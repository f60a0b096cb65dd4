import { CJK, countCjk, NUM, pattern } from '#/qc/rules/wording';

// This file removes the buttons, counters and stray characters of a photographed screen. Anything that could be a
// measurement, a grade, a side or a denial stays, because the cleaned text becomes the doctor's report.

const KEPT_TAILS = 'ct mr mri t1 t2 us pet dwi adc hcc mt ca cm mm hu ml % ） )'.split(' ');

const MEDICAL_ABBREVIATIONS = new Set(
  `CT MR MRI MRA MRV MRCP CTA CTV CTU CTP DWI ADC PWI SWI FLAIR STIR PET SUV SPECT HU DSA US CDFI PSV EDV RI PI
  TIRADS BIRADS LIRADS PIRADS ORADS RADS ACR ASPECTS NT IVC LAD RCA LCX PICC CBD VR MIP MPR ROI DR CR AP ECG ICA MCA
  ACA PCA HCC PVTT COPD MT CA BPD HC AC FL CRL AFI`.split(/\s+/),
);

const UI_RESIDUE = [
  /查\s*看\s*模\s*式/g,
  /电\s*子\s*病\s*历/g,
  /阴\s*阳\s*性\s*[:：]?\s*[阴阳]?\s*性?/g,
  /\b\d{1,4}\s*\/\s*\d{3,4}\b/g,
  // Buttons of the photographed screen. Within a sentence, their words belong to the report: 保存 in "椎间隙保存，未见狭窄".
  /(?!(?<=[\u4e00-\u9fa5，]).*[，。；])(?:开始修订|下一个|上一个|预览|打印|读片|保存|提交|审核通过|修改登记|影像评分|报告评分|查询结果)[^\s。；]{0,3}/g,
  /[四口□田]?\s*模\s*板/g,
  /[»>›]{2,}/g,
];

export const MEASUREMENT = pattern('i')`[-+−<>≤≥]?${NUM}(?:\s*[×x*~-]\s*${NUM})*\s*(?:[cm]m|[厘毫]米|ml|HU|%)`;
/** A count or a category. At the head of a line, its digit is no list number: "BI-RADS⏎4a类". */
const COUNT_OR_CATEGORY = /\d+(?:[枚个处]|[a-c]?[类级]|点(?:钟|方向))/i;
const NUMBER_OR_UNIT = /[\d０-９①-⑳Ⅰ-ⅻ%％]|\b(?:I{1,3}|IV|VI{0,3})[A-Ca-cF]?\b|\b(?:[cC][mM]|[mM][mMlL]|H[Uu])\b/;
/** A category or a size that contains a space: "LI-RADS LR-M", "Stanford A", "12 ×⏎8mm". */
const SPACED_TERM = /(?:(?:RADS|Stanford)\s+\S+|\d\s+[×x*])$/;
/** Categories, sequences, values and vertebrae: "BI-RADS", "T2WI", "EF=60", "L4/5". */
const MEDICAL_NOTATION = /RADS|SUV|T[12]WI|[A-Z][<>=≤≥]\d|^[CTLS]\d{1,2}[-/]/;
/** The characters with which a word of the report may begin, apart from digits. */
const WORD_START = `${CJK}A-Za-zα-ωⅠ-ⅻ(（“`;
/** Chinese characters that the recognition often reads in place of frames and buttons. */
export const FRAMES = '口回三丨田';
/** A line drawn on the screen, which the recognition reads as characters: "——", "一一一". */
const MISREAD_RULER = /[一二三丨|_\-—=~]{2,}$/;
const STRAY_AFTER_FULL_STOP = pattern()`(?<=[。；])(?:[^${WORD_START}\d。；]|[${FRAMES}])+$`;

const STRAY_LAST_WORD_OF_RAW_LINE = pattern()`\s+([^${CJK}\s，。；、：（）]{1,3})$`;
const STRAY_LAST_WORD = pattern()`\s+([^${CJK}\s]{1,4})$`;
const HEAD = pattern()`^[^${WORD_START}]*`;
const STRAY_CHARACTERS = pattern('g')`[^${CJK}A-Za-z\d\s，。；：、（）().%/×*+~-]`;

/** Removes a line's last word as a misread button if `strayWord` matches, unless the word may belong to the report. */
function cutStrayWord(line: string, strayWord: RegExp, keptWords: readonly string[] = []): string {
  const match = strayWord.exec(line);
  if (!match) return line;
  const lastWord = match[1]!;
  const mayBelongToReport =
    NUMBER_OR_UNIT.test(lastWord) || SPACED_TERM.test(line) || keptWords.includes(lastWord.toLowerCase());
  return mayBelongToReport ? line : line.slice(0, match.index);
}

/** Removes up to four words at the end of a line that are no part of the report, such as buttons on the photograph. */
function removeUpToFour(line: string, removeLast: (line: string) => string): string {
  return removeLast(removeLast(removeLast(removeLast(line))));
}

/** Removes words that are no part of the report from the end of a line. Finds them by the space before each word. */
export const preStripTail = (line: string) =>
  removeUpToFour(line.trimEnd(), rest => cutStrayWord(rest, STRAY_LAST_WORD_OF_RAW_LINE, KEPT_TAILS));

export function stripUi(text: string): string {
  return UI_RESIDUE.reduce((rest, residue) => rest.replace(residue, ' '), text)
    .replace(/\s+/g, ' ')
    .trim();
}

/** Removes list numbers, bullets and photographed borders before a text. A measurement or a count stays. */
export function stripHead(text: string): string {
  const numbersAt = [text.search(MEASUREMENT), text.search(COUNT_OR_CATEGORY)].filter(position => position >= 0);
  return text
    .slice(Math.min(HEAD.exec(text)![0].length, ...numbersAt))
    .replace(/^[|丨[\]{}]+/, '')
    .trim();
}

export function stripTail(text: string): string {
  return removeUpToFour(text, rest =>
    cutStrayWord(rest, STRAY_LAST_WORD).replace(MISREAD_RULER, '').replace(STRAY_AFTER_FULL_STOP, '').trim(),
  );
}

/** True if a line of a photographed screen is probably text of the report, and not a row of buttons. */
export function looksLikeText(screenLine: string): boolean {
  const hasMedicalValue =
    MEASUREMENT.test(screenLine) || COUNT_OR_CATEGORY.test(screenLine) || MEDICAL_NOTATION.test(screenLine);
  if (hasMedicalValue) return true;
  const chineseCount = countCjk(screenLine);
  const capitalWords = screenLine.match(/[A-Z]{2,}/g) ?? [];
  const hasMisreadButton = capitalWords.some(word => !MEDICAL_ABBREVIATIONS.has(word));
  if (hasMisreadButton && chineseCount < 10) return false;
  const endsSentence = /[。；]$/.test(screenLine);
  if (endsSentence) return chineseCount >= 2;
  const strayCount = screenLine.match(STRAY_CHARACTERS)?.length ?? 0;
  const hasFewStrayCharacters = strayCount < 0.15 * screenLine.length;
  return chineseCount >= 4 && hasFewStrayCharacters;
}
