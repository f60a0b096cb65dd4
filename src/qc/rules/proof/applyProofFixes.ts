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

/** Corrects typos and units in the text that the doctor wrote. All other characters and spaces stay as they are. */
export function applyProofFixes(written: string): { text: string; count: number } {
  const writtenCharacters = written.split('');
  const body = findingsAndImpressionIn(written);
  let count = 0;
  for (const field of ['findings', 'impression'] as const) {
    const { text, positions: positionsInWritten } = body[field];
    for (const mark of fixableMarks(field, text)) {
      const [wrong, fix] = [withoutWhitespace(mark.wrong), withoutWhitespace(mark.fix)];
      const visibleCountBefore = withoutWhitespace(text.slice(0, mark.start)).length;
      const wrongPositions = positionsInWritten.slice(visibleCountBefore, visibleCountBefore + wrong.length);
      wrongPositions.forEach((position, at) => {
        if (fix[at] !== wrong[at]) writtenCharacters[position] = fix.charAt(at);
        const isLastWrongCharacter = at === wrong.length - 1;
        const restOfFix = fix.slice(wrong.length);
        if (isLastWrongCharacter) writtenCharacters[position] += restOfFix;
      });
      count++;
    }
  }
  return { text: writtenCharacters.join(''), count };
}
