import { lookUp } from '#/tools/kit/read';

const FULL_WIDTH_OFFSET = 0xfee0;
const JOINING_SIGN = /^[/／:：~～+*×^]$/;
const FIRST_NUMBER = /^-?[\d.,\s]*\d[.,]?/;
const LETTERS = /[a-zµμ%‰℃°\u4e00-\u9fff]/i;

/** Units in the same row give the same number, such as mmol/L and mEq/L for sodium. */
const SAME_UNITS = [
  ['岁', 'y', 'years'],
  ['次/分', '次/min', '/min', 'bpm'],
  ['mmol/L', 'mEq/L'],
  ['×10⁹/L', '×10³/µL'],
  ['ng/L', 'pg/mL'],
];

const CHINESE_UNITS = { 公斤: 'kg', 千克: 'kg', 厘米: 'cm', 毫米: 'mm' };

/** Writes a unit in one spelling, so that "μmol" and "umol", ℃ and °C, "×10⁹" and "*10^9", "kg" and "公斤" are equal. */
function normalizeUnit(unit: string): string {
  const symbols = unit.normalize('NFKC').replace(/[\s^]/g, '').toLowerCase();
  const spelled = symbols.replaceAll('μ', 'u').replace(/^[*x](?=10)/, '×');
  return lookUp(CHINESE_UNITS, spelled) ?? spelled;
}

/** True if the field accepts the text as a unit, in any spelling. The field unit "fraction or %" means two units. */
export function isUnitOf(fieldUnit: string, text: string): boolean {
  const unit = normalizeUnit(text);
  const sameUnits = SAME_UNITS.map(row => row.map(normalizeUnit)).find(row => row.includes(unit)) ?? [unit];
  return fieldUnit.split(/ or |[()]/).some(accepted => sameUnits.includes(normalizeUnit(accepted)));
}

/**
 * Replaces full-width characters by plain ones, and removes the words before the number. Keeps weeks and days: "28+3".
 */
export const plainNumberText = (text: string): string =>
  text
    .replace(/[０-９]/g, digit => String.fromCharCode(digit.charCodeAt(0) - FULL_WIDTH_OFFSET))
    .replace(/[．。]/g, '.')
    .replace(/，/g, ',')
    .replace(/[−－﹣]/g, '-')
    .replace(/^[^\d.,-]+/, '');

/**
 * Returns what a number field keeps of a typed text: digits, points, commas and minus signs, also those of Chinese
 * keyboards ("１", "。", "，", "－").
 * - A comma stays, because only the whole text shows whether it is "12,000" or "12,5".
 * - The field's own unit is removed. Any other unit stays and is refused later: "1.2cm" is not 1.2 mm.
 * - A slash or a similar character stays, even at the end: otherwise "1/2" would become 12 while the doctor types.
 */
export function numericText(text: string, unit = ''): string {
  const entered = plainNumberText(text);
  const number = FIRST_NUMBER.exec(entered)?.[0] ?? '';
  const afterNumber = entered.slice(number.length);
  if (unit && LETTERS.test(afterNumber)) return isUnitOf(unit, afterNumber) ? number : entered;
  return entered.replace(/[^\d.,-]+$/, end => (JOINING_SIGN.test(end) ? end : ''));
}
