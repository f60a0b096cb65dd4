import { numericText } from '#/tools/form/numericText';

/**
 * Returns the text that a number field keeps. A comma stays, because "1,2" without the comma would become 12. The minus
 * sign of "8-10" stays for the same reason. Such texts count as not entered.
 */
export function numberFieldText(text: string, maxLength: number, mayBeNegative = false): string {
  const number = numericText(text);
  return (mayBeNegative ? number : number.replace(/^-+/, '')).slice(0, maxLength);
}

/** Removes all that doesn't belong to a number from a typed text. Minus signs don't count towards `maxLength`. */
export function cleanNumber(text: string, maxLength: number, mayHaveDecimals: boolean): string {
  const typed = numericText(text);
  const number = mayHaveDecimals ? typed : typed.replace(/[.,]/g, '');
  let length = 0;
  return number.replace(/[^-]/g, character => (length++ < maxLength ? character : ''));
}

export const countFieldText = (text: string): string => numericText(text).replace(/\D/g, '').slice(0, 7);
