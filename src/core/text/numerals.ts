const DIGITS = '零一二三四五六七八九';
const DIGIT_WORD = '[一二两三四五六七八九]';
const HUNDREDS_TENS_ONES = new RegExp(`^(?:(${DIGIT_WORD})百(零)?)?(?:(${DIGIT_WORD}?)十)?(${DIGIT_WORD})?$`);

/** Matches Chinese numerals. A single digit must have a unit beside it, because 一侧 (one side) is no number. */
const NUMERAL = new RegExp(
  [
    // Numerals with 十 (ten) or 百 (hundred): "一百四", "十二点五". 十二指肠 (duodenum) is excluded.
    `(?<![几${DIGITS}两])[${DIGITS}两]*[十百][${DIGITS}两十百]*(?:点[${DIGITS}]+)?(?!指)`,
    `${DIGIT_WORD}点[${DIGITS}]+(?!十)`,
    // "零点五公斤" (0.5 kg). Without a weight after it, 零点 means midnight.
    `零点[${DIGITS}]+(?=\\s*(?:公斤|千克|kg))`,
    // The last digit of "三十八度五" (38.5 °C).
    `(?<=度)${DIGIT_WORD}(?![天直般])`,
    `(?<!第)${DIGIT_WORD}(?=\\s*(?:个?(?:分钟|小时|天|周|月|岁|公斤|斤)|万(?!古)))`,
  ].join('|'),
  'g',
);

/** Returns 0 if there is no digit. */
const digitValue = (digit = '') => DIGITS.indexOf(digit === '两' ? '二' : digit);

/** Writes a numeral in digits: "一百二" as "120", "六点九" as "6.9". Any other text stays as it is. */
function numeralToDigits(numeral: string): string {
  const [whole = '', decimals] = numeral.split('点');
  const parts = HUNDREDS_TENS_ONES.exec(whole === '零' ? '' : whole);
  if (!parts) return numeral;
  const [, hundreds, zero, tens, lastDigit] = parts;
  // "十" alone is 10.
  const tensValue = tens === undefined ? 0 : 10 * (digitValue(tens) || 1);
  // "一百二" is 120, but "一百零二" is 102.
  const lastDigitCountsTens = hundreds && !zero && tens === undefined;
  const lastValue = digitValue(lastDigit) * (lastDigitCountsTens ? 10 : 1);
  const value = 100 * digitValue(hundreds) + tensValue + lastValue;
  return decimals ? `${value}.${[...decimals].map(digitValue).join('')}` : String(value);
}

/** Writes a numeral in digits, with a blank between it and a digit before it: "210两天" as "210 2天". */
function toSeparateDigits(numeral: string, start: number, text: string): string {
  const followsDigit = /\d/.test(text.charAt(start - 1));
  return (followsDigit ? ' ' : '') + numeralToDigits(numeral);
}

/** Writes full-width digits and letters in half width: "６５．５ｋｇ" as "65.5kg". Chinese punctuation stays. */
export const inHalfWidth = (text: string): string =>
  text.replace(/[．-９Ａ-Ｚａ-ｚ]+/g, wide => wide.normalize('NFKC'));

/** Writes dictated values in digits: "血钾六点九" as "血钾6.9", "心率一百四" as "心率140". */
export const spokenValuesToDigits = (text: string): string => text.replace(NUMERAL, toSeparateDigits);

const toDigitsWithSpaceAfter = (numeral: string, start: number, text: string) =>
  `${toSeparateDigits(numeral, start, text)} `;

const NUMERAL_BELOW_100 = /[一二三四五六七八九]?十[一二三四五六七八九]?|[一二三四五六七八九]/g;

/** Writes counts and ages in digits: "八个月" as "8 个月", "两个半月" as "2.5月", "一周岁半" as "1.5岁". */
export function countWordsToDigits(text: string): string {
  const inDigits = text
    .replaceAll('两', '二')
    .replaceAll('周岁', '岁')
    .replace(NUMERAL_BELOW_100, toDigitsWithSpaceAfter);
  const withDecimalHalves = inDigits.replace(/(\d)\s*(?:个半|(岁)半)/g, '$1.5$2');
  return withDecimalHalves.replace(/^半/, '0.5');
}
