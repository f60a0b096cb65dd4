/*
 * Checks the marking of changes at the level of lines and characters, and the two size limits
 * beyond which it becomes coarser.
 */
import { expect, it } from 'vitest';
import { diffSegments } from './diffSegments';

const shown = (before: string, after: string) => diffSegments(before, after).map(({ t, s }) => t + s);

it.each([
  ['a\nb', 'a\nb', ['=a\nb']],
  ['a\nb\nc', 'a\nc', ['=a\n', '-b', '=\nc']],
  ['abc', 'axc', ['=a', '-b', '+x', '=c']],
  ['', 'abc', ['+abc', '=']],
  ['x\ny', 'x\nz\ny\nw', ['=x\n', '+z', '=\ny\n', '+w', '=']],
  ['a😀b', 'a😁b', ['=a', '-😀', '+😁', '=b']],
])('shows which characters a correction adds and removes: %j / %j', (before, after, segments) => {
  expect(shown(before, after)).toEqual(segments);
});

it('if a corrected report is very long, the app does not mark each changed character, to save memory', () => {
  // 1500 × 1400 is 2,100,000 character pairs, over the limit of 2,000,000.
  expect(shown('a'.repeat(1500), 'a'.repeat(1400)).map(segment => segment[0])).toEqual(['-', '+', '=']);
  // The final line break adds an empty line: 501 × 500 is 250,500 line pairs, over 250,000.
  expect(shown('a\n'.repeat(500), 'b\n'.repeat(499))).toHaveLength(1);
});
