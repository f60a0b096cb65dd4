import { expect, it } from 'vitest';
import { withoutHalfNumber } from './withoutHalfNumber';

it.each([
  [5, '肌酐 48', '肌酐 ……'],
  [5, '血钾 6.', '血钾 ……'],
  [6, '血钾 6.8', '血钾 ………'],
  [5, '血钾高，请', '血钾高，请'],
  [9, '肌酐 480', '肌酐 480'],
])('in a box for %i characters, %j may have been cut: %j', (length, text, kept) => {
  expect(withoutHalfNumber(text, length)).toBe(kept);
});
