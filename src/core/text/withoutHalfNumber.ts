/**
 * A pasted text that fills its box may have been cut within its last number, which then is another value. The dots in its
 * place keep the box full, so that it goes on saying so. What stood behind the paste is whole.
 */
export function withoutHalfNumber(text: string, before: string, length: number): string {
  if (text.length < length) return text;
  let end = text.length;
  if (!text.startsWith(before)) while (end > 0 && text[end - 1] === before.at(end - 1 - text.length)) end--;
  return text.replace(/\d[\d.,]*/g, (number, at: number) =>
    at < end && at + number.length >= end ? '…'.repeat(number.length) : number,
  );
}
