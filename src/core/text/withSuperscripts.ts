/**
 * Returns an exponent in raised digits, because 10<sup>9</sup>/L without them would read as 109/L. There is no raised
 * decimal point, so that an exponent with decimals gets a "^" instead. Any other text stays as it is.
 */
export function withSuperscripts(text: string): string {
  if (/^[-−–]?\d+$/.test(text)) return text.replace(/./g, sign => '⁰¹²³⁴⁵⁶⁷⁸⁹'[Number(sign)] ?? '⁻');
  return /^[-−–]?\d+\.\d+$/.test(text) ? `^${text}` : text;
}
