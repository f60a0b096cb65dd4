import { lookUp } from '#/tools/kit/read';

const FULL_WIDTH = 0xfee0;
const JOINING_SIGN = /^[/／:：~～+*×^]$/;
const FIRST_NUMBER = /^-?[\d.,\s]*\d[.,]?/;
const WORDS = /[a-zµμ%‰℃°\u4e00-\u9fff]/i;

/** Those in a row give the same number, as mmol/L and mEq/L do for ions of one charge. */
const SAME_UNITS = [
  ['岁', 'y', 'years'],
  ['次/分', '次/min', '/min', 'bpm'],
  ['mmol/L', 'mEq/L'],
  ['×10⁹/L', '×10³/µL'],
  ['ng/L', 'pg/mL'],
];

const CHINESE_UNITS = { 公斤: 'kg', 千克: 'kg', 厘米: 'cm', 毫米: 'mm' };

/** One spelling for "µmol", "μmol" and "umol", ℃ and °C, "×10⁹" and "*10^9", "kg" and "公斤". */
function plain(unit: string): string {
  const symbols = unit.normalize('NFKC').replace(/[\s^]/g, '').toLowerCase();
  const spelled = symbols.replaceAll('μ', 'u').replace(/^[*x](?=10)/, '×');
  return lookUp(CHINESE_UNITS, spelled) ?? spelled;
}

/** Whether the text is one of the field's units, as "%" is of "fraction or %", in any of their spellings. */
export function isUnitOf(field: string, text: string): boolean {
  const named = plain(text);
  const spellings = SAME_UNITS.map(units => units.map(plain)).find(units => units.includes(named)) ?? [named];
  return field.split(/ or |[()]/).some(unit => spellings.includes(plain(unit)));
}

/** An edit in plain digits and signs, without a name before the number: what a field for weeks and days keeps. */
export const plainFigures = (text: string): string =>
  text
    .replace(/[０-９]/g, digit => String.fromCharCode(digit.charCodeAt(0) - FULL_WIDTH))
    .replace(/[．。]/g, '.')
    .replace(/，/g, ',')
    .replace(/[−－﹣]/g, '-')
    .replace(/^[^\d.,-]+/, '');

/**
 * What a number field keeps of an edit: digits, points, commas and minus signs. Chinese keyboards also give them as
 * "１", "。", "，" and "－"; dropping such a sign instead of reading it would change the number. A comma stays a comma:
 * only the whole text tells "12,000" from "12,5". A name before the number goes, and so does the field's own unit after
 * it. Any other unit stays, to be refused: "1.2cm" is not 1.2 mm. What stands between figures stays too, and a sign
 * after which more will be typed: without it "1/2" would be 12.
 */
export function numericText(text: string, unit = ''): string {
  const entered = plainFigures(text);
  const number = FIRST_NUMBER.exec(entered)?.[0] ?? '';
  const rest = entered.slice(number.length);
  if (unit && WORDS.test(rest)) return isUnitOf(unit, rest) ? number : entered;
  return entered.replace(/[^\d.,-]+$/, end => (JOINING_SIGN.test(end) ? end : ''));
}
