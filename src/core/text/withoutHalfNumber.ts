/**
 * Replaces a number that may have lost digits with dots. If pasted text fills the input box, the box cuts the end of
 * the paste: "480" may have become "48". The dots keep the box full, so that its warning stays.
 */
export function withoutHalfNumber(text: string, textBefore: string, maxLength: number): string {
  if (text.length < maxLength) return text;
  let pasteEnd = text.length;
  // If the paste is not at the end of the box, the old text follows it. That text is complete.
  if (!text.startsWith(textBefore)) {
    while (pasteEnd > 0 && text[pasteEnd - 1] === textBefore.at(pasteEnd - 1 - text.length)) pasteEnd--;
  }
  return text.replace(/\d[\d.,]*/g, (number, start: number) => {
    const isCut = start < pasteEnd && start + number.length >= pasteEnd;
    return isCut ? '…'.repeat(number.length) : number;
  });
}
