/**
 * Hides a pasted number that may have lost digits: if the input box is full, it cuts the end of the paste, and "480"
 * may become "48". One dot replaces each character, so that the box stays full and keeps showing its warning.
 */
export function withoutHalfNumber(text: string, textBefore: string, maxLength: number): string {
  if (text.length < maxLength) return text;
  const isPasteAtEnd = text.startsWith(textBefore);
  const isSameFromEnd = (position: number) => text.at(-position) === textBefore.at(-position);
  // The doctor may paste in front of the old text. The old characters after the paste are counted to find its end.
  let oldLengthAfterPaste = 0;
  if (!isPasteAtEnd)
    while (oldLengthAfterPaste < text.length && isSameFromEnd(oldLengthAfterPaste + 1)) oldLengthAfterPaste++;
  const pasteEnd = text.length - oldLengthAfterPaste;
  return text.replace(/\d[\d.,]*/g, (number, start: number) => {
    const isAtPasteEnd = start < pasteEnd && start + number.length >= pasteEnd;
    return isAtPasteEnd ? '…'.repeat(number.length) : number;
  });
}
