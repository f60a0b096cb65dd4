/*
 * Checks which numbers are hidden after a paste. Each case holds the new text, the length of the
 * box, the text before the paste and the expected text.
 */
import { expect, it } from 'vitest';
import { withoutHalfNumber } from './withoutHalfNumber';

it.each([
  ['肌酐 48', 5, '', '肌酐 ……'],
  ['血钾 6.', 5, '', '血钾 ……'],
  ['血钾 6.8', 6, '', '血钾 ………'],
  ['血钾高，请', 5, '', '血钾高，请'],
  ['肌酐 480', 9, '', '肌酐 480'],
  ['肌酐 48血钾 6.8', 11, '血钾 6.8', '肌酐 ……血钾 6.8'],
  ['血钾 6.8，血钾 6.8', 13, '血钾 6.8', '血钾 6.8，血钾 ………'],
])(
  'if an input box cuts off a pasted text, a number at the cut is replaced by dots, because digits may be missing: %j',
  (text, length, before, kept) => {
    expect(withoutHalfNumber(text, before, length)).toBe(kept);
  },
);
