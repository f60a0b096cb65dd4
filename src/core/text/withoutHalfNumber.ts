/**
 * Hides a pasted number that may have lost digits: if the input box is full, it cuts the end of the paste, and "480"
 * may become "48". One dot replaces each character, so that the box stays full and keeps showing its warning.
 */
export function withoutHalfNumber(text: string, textBefore: string, maxLength: number): string {
  if (text.length < maxLength) return text;
  const isPasteAtEnd = text.startsWith(textBefore);
  const isUnchanged = (fromEnd: number) => text.at(-fromEnd) === textBefore.at(-fromEnd);
  // The old text may stand after the paste. It is complete, so the paste ends before it.
  let unchangedLength = 0;
  while (!isPasteAtEnd && unchangedLength < text.length && isUnchanged(unchangedLength + 1)) unchangedLength++;
  const pasteEnd = text.length - unchangedLength;
  return text.replace(/\d[\d.,]*/g, (number, start: number) => {
    const isCut = start < pasteEnd && start + number.length >= pasteEnd;
    return isCut ? '…'.repeat(number.length) : number;
  });
}
