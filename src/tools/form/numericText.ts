const FULL_WIDTH = 0xfee0;
const JOINING_SIGN = /^[/／:：~～+*×^]$/;

/**
 * What a number field keeps of an edit: digits, points, commas and minus signs. Chinese keyboards also give them as
 * "１", "。", "，" and "－"; dropping such a sign instead of reading it would change the number. A comma stays a comma:
 * only the whole text tells "12,000" from "12,5". A name before the number and a unit after it go. What stands between
 * figures stays, and so does a sign after which more will be typed: without it "1/2" would be 12.
 */
export function numericText(text: string): string {
  return text
    .replace(/[０-９]/g, digit => String.fromCharCode(digit.charCodeAt(0) - FULL_WIDTH))
    .replace(/[．。]/g, '.')
    .replace(/，/g, ',')
    .replace(/[−－﹣]/g, '-')
    .replace(/^[^\d.,-]+/, '')
    .replace(/[^\d.,-]+$/, end => (JOINING_SIGN.test(end) ? end : ''));
}
