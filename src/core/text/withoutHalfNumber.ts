/**
 * A pasted text that fills its box may have been cut within its last number, which then is another value. The dots in its
 * place keep the box full, so that it goes on saying so.
 */
export const withoutHalfNumber = (text: string, length: number): string =>
  text.length < length ? text : text.replace(/\d[\d.,]*$/, half => '…'.repeat(half.length));
