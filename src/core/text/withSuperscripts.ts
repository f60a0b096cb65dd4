/**
 * An exponent in raised digits: set on the line, 10<sup>9</sup>/L would read as 109/L. One with decimals, which have
 * no raised point, follows a "^". Any other text stays.
 */
export function withSuperscripts(text: string): string {
  if (/^[-−–]?\d+$/.test(text)) return text.replace(/./g, sign => '⁰¹²³⁴⁵⁶⁷⁸⁹'[Number(sign)] ?? '⁻');
  return /^[-−–]?\d+\.\d+$/.test(text) ? `^${text}` : text;
}
