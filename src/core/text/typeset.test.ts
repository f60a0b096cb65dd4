/*
 * Typesets short clinical phrases and compares them with the expected text.
 */
import { expect, test } from 'vitest';
import { typeset } from './typeset';

test.each([
  ['胰岛素 10 U + 50% 葡萄糖 50 mL，30 分钟起效', '胰岛素 10~U + 50% 葡萄糖 50~mL，30~分钟起效'],
  ['血钾 ≥ 6.5 mmol/L，0.1 μg/kg/min', '血钾 ≥~6.5~mmol/L，0.1~μg/kg/min'],
  ['立即：① 钙剂；②胰岛素。 ③ 透析', '立即：\n① 钙剂；\n②胰岛素。\n③ 透析'],
  ['①补液 ②升压，①②无效时同①', '①补液\n②升压，①②无效时同①'],
  ['见上文，①不适用', '见上文，①不适用'],
])('keeps a number on one line with its unit, and starts a new line for each numbered step: %s', (text, expected) => {
  // In a failure message a no-break space looks like a plain one, so it is shown as "~".
  expect(typeset(text).replaceAll('\u00a0', '~')).toBe(expected);
});
