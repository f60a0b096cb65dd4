import { locateBody } from '#/qc/rules/cleanup/writtenReport';
import { withoutWhitespace } from '#/qc/rules/wording';
import { isFixable } from './marks';
import { scanTypos } from './typos';
import { scanUnits } from './units';

/** The corrections that are certain; of two at one place, the later. */
function certainFixes(field: 'findings' | 'impression', text: string) {
  const marks = [...scanTypos(field, text), ...scanUnits(field, text, new Date())].filter(isFixable);
  let untouched = text.length;
  return marks
    .sort((a, b) => b.start - a.start)
    .filter(({ start, end }) => {
      if (end > untouched) return false;
      untouched = start;
      return true;
    });
}

/** Corrects a report in its writer's own text, character for character: all else stays as it was written. */
export function applyProofFixes(written: string): { text: string; count: number } {
  const characters = written.split('');
  const body = locateBody(written);
  let count = 0;
  for (const field of ['findings', 'impression'] as const) {
    const { text, origins } = body[field];
    for (const mark of certainFixes(field, text)) {
      const [wrong, fix] = [withoutWhitespace(mark.wrong), withoutWhitespace(mark.fix)];
      const first = withoutWhitespace(text.slice(0, mark.start)).length;
      origins.slice(first, first + wrong.length).forEach((origin, at) => {
        if (fix[at] !== wrong[at]) characters[origin] = fix.charAt(at);
        if (at === wrong.length - 1) characters[origin] += fix.slice(wrong.length);
      });
      count++;
    }
  }
  return { text: characters.join(''), count };
}
