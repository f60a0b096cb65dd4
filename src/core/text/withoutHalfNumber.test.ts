import { expect, it } from 'vitest';
import { withoutHalfNumber } from './withoutHalfNumber';

it.each([
  [5, '', '肌酐 48', '肌酐 ……'],
  [5, '', '血钾 6.', '血钾 ……'],
  [6, '', '血钾 6.8', '血钾 ………'],
  [5, '', '血钾高，请', '血钾高，请'],
  [9, '', '肌酐 480', '肌酐 480'],
  [11, '血钾 6.8', '肌酐 48血钾 6.8', '肌酐 ……血钾 6.8'],
  [13, '血钾 6.8', '血钾 6.8，血钾 6.8', '血钾 6.8，血钾 ………'],
])(
  'if a pasted text was cut off, its last number is hidden, because digits may be missing: room for %i, before %j, after %j, shown %j',
  (length, before, text, kept) => {
    expect(withoutHalfNumber(text, before, length)).toBe(kept);
  },
);
