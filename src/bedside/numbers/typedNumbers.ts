import { numericText } from '#/tools/form/numericText';

/**
 * What a number field keeps of an edit. A comma stays, and the value then counts as not entered: dropping it would
 * turn a lactate of "1,2" into 12. So does the minus of "8-10".
 */
export function typedNumber(text: string, length: number, signed = false): string {
  const number = numericText(text);
  return (signed ? number : number.replace(/^-+/, '')).slice(0, length);
}

/** The same for a box of the desk, whose budget doesn't count minus signs and which may take whole numbers only. */
export function cleanNumber(text: string, budget: number, decimal: boolean): string {
  const number = numericText(text);
  let kept = 0;
  return (decimal ? number : number.replace(/[.,]/g, '')).replace(/[^-]/g, sign => (kept++ < budget ? sign : ''));
}

export const typedCount = (text: string): string => numericText(text).replace(/\D/g, '').slice(0, 7);
