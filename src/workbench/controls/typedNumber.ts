import { numericText } from '#/tools/form/numericText';

/**
 * What a number field of a record keeps of an edit. A comma stays, and the value then counts as not entered: dropping
 * it would turn a lactate of "1,2" into 12.
 */
export function typedNumber(text: string, length: number, signed = false): string {
  const number = numericText(text);
  return (signed ? number : number.replaceAll('-', '')).slice(0, length);
}

export const typedCount = (text: string): string => numericText(text).replace(/\D/g, '').slice(0, 7);
