/** An exponent in raised digits: set on the line, 10<sup>9</sup>/L would read as 109/L. Any other text stays. */
export const raised = (text: string) =>
  /^[-−–]?\d+$/.test(text) ? text.replace(/./g, sign => '⁰¹²³⁴⁵⁶⁷⁸⁹'[Number(sign)] ?? '⁻') : text;
