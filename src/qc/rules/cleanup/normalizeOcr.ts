import { CJK, matches, pattern } from '#/qc/rules/wording';

const UNIT = '(?:cm|mm|ml|mL|HU|%)';
const KEPT_WIDE = '，；：！？（）';

/** Blanks that recognition puts where Chinese text has none. */
const STRAY_BLANKS = [
  pattern('g')`(?<=[${CJK}，。；：、（）])[ \t]+(?=[${CJK}，。；：、（）])`,
  pattern('g')`(?<=[${CJK}])[ \t]+(?=[\d.]+[ \t]*${UNIT})`,
  pattern('g')`(?<=\d${UNIT}?)[ \t]+(?=[${CJK}，。；])`,
  pattern('g')`(?<=[${CJK}])[ \t]+(?=[A-Za-z\d])`,
  pattern('g')`(?<=[A-Za-z\d])[ \t]+(?=[${CJK}，。；])`,
];

/** "右肺结节. 2.左肺炎症." Between two words recognition has misread another mark: "未见结节.肿块". */
const FULL_STOP = pattern('g')`(?<=[${CJK}）)%]|[A-Z]{2}|[cm]m)\.(?=\s|$|\d{1,2}[.、)）]\D|[（(①-⑳])`;

const INVISIBLE = /[\r\u200b-\u200f\ufeff]/g;

/** The places of the characters that normalising keeps, blanks apart. */
export const visiblePlaces = (text: string) => matches(text.replace(INVISIBLE, ' '), /\S/g).map(({ index }) => index);

const narrow = (wide: string) => (KEPT_WIDE.includes(wide) ? wide : String.fromCharCode(wide.charCodeAt(0) - 0xfee0));

/** One width for letters and digits, no invisible characters, no stray blanks. */
export function normalizeOcr(text: string): string {
  const plain = text
    .replace(INVISIBLE, '')
    .replace(/[\uff01-\uff5e]/g, narrow)
    .replace(FULL_STOP, '。');
  return STRAY_BLANKS.reduce((rest, blanks) => rest.replace(blanks, ''), plain)
    .replace(/,(?=[\u4e00-\u9fa5])/g, '，')
    .replace(/[ \t]+/g, ' ');
}
