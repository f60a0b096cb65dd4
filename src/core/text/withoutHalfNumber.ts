function lengthOfCommonEnd(first: string, second: string): number {
  let length = 0;
  while (length < first.length && first.at(-length - 1) === second.at(-length - 1)) length++;
  return length;
}

/**
 * Hides a number at the end of a paste if the input box is full. The box may have cut off digits: "480" becomes "48".
 */
export function withoutHalfNumber(text: string, textBefore: string, maxLength: number): string {
  if (text.length < maxLength) return text;
  const isPasteAtEnd = text.startsWith(textBefore);
  const pasteEnd = isPasteAtEnd ? text.length : text.length - lengthOfCommonEnd(text, textBefore);
  return text.replace(/\d[\d.,]*/g, (number, start: number) => {
    const isAtPasteEnd = start < pasteEnd && start + number.length >= pasteEnd;
    // With as many dots as digits, the box stays full and keeps showing its warning.
    const dotsOfSameLength = '…'.repeat(number.length);
    return isAtPasteEnd ? dotsOfSameLength : number;
  });
}
