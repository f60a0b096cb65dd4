import { findingsAndImpressionIn } from '#/qc/rules/cleanup/writtenReport';
import { withoutWhitespace } from '#/qc/rules/wording';
import { isFixable } from './marks';
import { scanTypos } from './typos';
import { scanUnits } from './units';

/** Returns the marked errors that can be corrected without the doctor, from the end of the text to its beginning. */
function fixableMarks(field: 'findings' | 'impression', text: string) {
  const marks = [...scanTypos(field, text), ...scanUnits(field, text, new Date())].filter(isFixable);
  let lastStart = text.length;
  return marks
    .sort((a, b) => b.start - a.start)
    .filter(({ start, end }) => {
      const overlapsLastMark = end > lastStart;
      if (overlapsLastMark) return false;
      lastStart = start;
      return true;
    });
}

/** Writes `fix` over `wrong` at these positions. Only changed characters are replaced: a wide "５" stays wide. */
function overwrite(characters: string[], positions: readonly number[], wrong: string, fix: string) {
  positions.forEach((position, index) => {
    if (fix[index] !== wrong[index]) characters[position] = fix.charAt(index);
  });
  // If the correction is longer than the typo, the rest of the correction follows the last wrong character.
  const lastPosition = positions.at(-1);
  if (lastPosition !== undefined) characters[lastPosition] += fix.slice(wrong.length);
}

/** Corrects typos and units in the text that the doctor wrote. All other characters and spaces stay as they are. */
export function applyProofFixes(written: string): { text: string; count: number } {
  const characters = written.split('');
  const body = findingsAndImpressionIn(written);
  let count = 0;
  for (const field of ['findings', 'impression'] as const) {
    const { text, positions } = body[field];
    for (const mark of fixableMarks(field, text)) {
      const [wrong, fix] = [withoutWhitespace(mark.wrong), withoutWhitespace(mark.fix)];
      const start = withoutWhitespace(text.slice(0, mark.start)).length;
      overwrite(characters, positions.slice(start, start + wrong.length), wrong, fix);
      count++;
    }
  }
  return { text: characters.join(''), count };
}
