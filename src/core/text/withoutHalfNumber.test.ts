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
  'if an input box cuts off a pasted text, the last pasted number is hidden, because digits may be missing: at most %i characters, old text %j, new text %j',
  (length, before, text, kept) => {
    expect(withoutHalfNumber(text, before, length)).toBe(kept);
  },
);
