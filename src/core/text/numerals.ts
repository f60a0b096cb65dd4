const DIGITS = '零一二三四五六七八九';
const ONE = '[一二两三四五六七八九]';
const PARTS = new RegExp(`^(?:(${ONE})百(零)?)?(?:(${ONE}?)十)?(${ONE})?$`);

/** One alone counts only before a unit: "一侧" is no number. */
const NUMERAL = new RegExp(
  [
    `(?<![几${DIGITS}两])[${DIGITS}两]*[十百][${DIGITS}两十百]*(?:点[${DIGITS}]+)?(?!指)`,
    `${ONE}点[${DIGITS}]+(?!十)`,
    // Else it is midnight.
    `零点[${DIGITS}]+(?=\\s*(?:公斤|千克|kg))`,
    `(?<=度)${ONE}(?![天直般])`,
    `(?<!第)${ONE}(?=\\s*(?:个?(?:分钟|小时|天|周|月|岁|公斤|斤)|万(?!古)))`,
  ].join('|'),
  'g',
);

const digitOf = (sign = '') => DIGITS.indexOf(sign === '两' ? '二' : sign);

/** "一百二" as "120", "六点九" as "6.9"; what is no number stays as it is. */
function inDigits(numeral: string): string {
  const [whole = '', decimals] = numeral.split('点');
  const parts = PARTS.exec(whole === '零' ? '' : whole);
  if (!parts) return numeral;
  const [, hundreds, zero, tens, ones] = parts;
  const ten = tens === undefined ? 0 : 10 * (digitOf(tens) || 1);
  // "一百二" is 120.
  const one = digitOf(ones) * (hundreds && !zero && tens === undefined ? 10 : 1);
  const value = 100 * digitOf(hundreds) + ten + one;
  return decimals ? `${value}.${[...decimals].map(digitOf).join('')}` : String(value);
}

/** "210两天" as "210 2天": behind a figure begins another. */
const apart = (numeral: string, at: number, text: string): string =>
  (/\d/.test(text.charAt(at - 1)) ? ' ' : '') + inDigits(numeral);

/** "６５．５ｋｇ" as "65.5kg"; the marks of a Chinese sentence stay. */
export const inHalfWidth = (text: string): string =>
  text.replace(/[．-９Ａ-Ｚａ-ｚ]+/g, wide => wide.normalize('NFKC'));

/** "血钾六点九" and "心率一百四" as dictation may leave them, in digits. */
export const spokenValuesToDigits = (text: string): string => text.replace(NUMERAL, apart);

/** "八个月" as "8个月", "两个半月" as "2.5月", "一周岁半" as "1.5岁". */
export const countWordsToDigits = (text: string): string =>
  text
    .replaceAll('两', '二')
    .replaceAll('周岁', '岁')
    .replace(
      /[一二三四五六七八九]?十[一二三四五六七八九]?|[一二三四五六七八九]/g,
      (numeral, at, whole) => `${apart(numeral, at, whole)} `,
    )
    .replace(/(\d)\s*(?:个半|(岁)半)/g, '$1.5$2')
    .replace(/^半/, '0.5');
