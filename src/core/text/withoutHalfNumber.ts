function lengthOfCommonEnd(first: string, second: string): number {
  let length = 0;
  while (length < first.length && first.at(-length - 1) === second.at(-length - 1)) length++;
  return length;
}

/**
 * Hides a number at the end of a paste if the input box is full. The box may have cut off digits: "480" becomes "48".
 */
export function withoutHalfNumber(text: string, textBeforePaste: string, maxLength: number): string {
  const isBoxFull = text.length >= maxLength;
  if (!isBoxFull) return text;
  // If the doctor pasted in front of old text, the unchanged end of the text shows where the paste ends.
  const isPasteAtEnd = text.startsWith(textBeforePaste);
  const pasteEnd = isPasteAtEnd ? text.length : text.length - lengthOfCommonEnd(text, textBeforePaste);
  return text.replace(/\d[\d.,]*/g, (number, start: number) => {
    const mayLackDigits = start < pasteEnd && start + number.length >= pasteEnd;
    // Replaces each digit by a dot, so that the text keeps its length: only if the input box is full, the app warns the
    // doctor that text may be missing.
    const dotsThatKeepBoxFull = '…'.repeat(number.length);
    return mayLackDigits ? dotsThatKeepBoxFull : number;
  });
}
