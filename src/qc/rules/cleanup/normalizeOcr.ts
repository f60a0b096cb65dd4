import { CJK, matches, pattern } from '#/qc/rules/wording';

const UNIT = '(?:cm|mm|ml|mL|HU|%)';
const KEPT_WIDE = '，；：！？（）';

/** Spaces that the text recognition adds, although Chinese text has none there. */
const STRAY_BLANKS = [
  pattern('g')`(?<=[${CJK}，。；：、（）])[ \t]+(?=[${CJK}，。；：、（）])`,
  pattern('g')`(?<=[${CJK}])[ \t]+(?=[\d.]+[ \t]*${UNIT})`,
  pattern('g')`(?<=\d${UNIT}?)[ \t]+(?=[${CJK}，。；])`,
  pattern('g')`(?<=[${CJK}])[ \t]+(?=[A-Za-z\d])`,
  pattern('g')`(?<=[A-Za-z\d])[ \t]+(?=[${CJK}，。；])`,
];

/** A dot that ends a sentence: "右肺结节. 2.左肺炎症." The dot in "未见结节.肿块" is excluded, because it is a misread comma. */
const FULL_STOP = pattern('g')`(?<=[${CJK}）)%]|[A-Z]{2}|[cm]m)\.(?=\s|$|\d{1,2}[.、)）]\D|[（(①-⑳])`;

const INVISIBLE = /[\r\u200b-\u200f\ufeff]/g;

/** Returns where each visible character stands. Normalised text has as many, so each can be found by its number. */
export const visiblePositions = (text: string) =>
  matches(text.replace(INVISIBLE, ' '), /\S/g).map(({ index }) => index);

const toNarrow = (wide: string) => (KEPT_WIDE.includes(wide) ? wide : wide.normalize('NFKC'));

/** Turns wide letters and digits into normal ones, and removes invisible characters and needless spaces. */
export function normalizeOcr(text: string): string {
  const halfWidth = text
    .replace(INVISIBLE, '')
    .replace(/[\uff01-\uff5e]/g, toNarrow)
    .replace(FULL_STOP, '。');
  return STRAY_BLANKS.reduce((result, blanks) => result.replace(blanks, ''), halfWidth)
    .replace(/,(?=[\u4e00-\u9fa5])/g, '，')
    .replace(/[ \t]+/g, ' ');
}
