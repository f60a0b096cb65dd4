/*
 * Feeds pairs of phone and server readings to the comparison, the text replacement and the number
 * check. The first two share `prepare`, so a change to its tokens, hunks or limits can break
 * several tests.
 */
import { expect, it } from 'vitest';
import { applyOcrFixes, compareOcr, numberMismatch } from './compareOcr';

// In the kidney case only 肾 is equal between 左/右 and 未/可, so both differences merge into one
// conflict.
it.each([
  [
    '右肺上叶见结节，大小约12 mm。',
    '右肺上叶见结节，大小约1 2 mm。',
    { a: '12', b: '1 2', before: '叶见结节，大小约', after: 'mm。', num: true },
  ],
  ['左肾未见结石。', '右肾可见结石。', { a: '左肾未', b: '右肾可', side: true, neg: true, num: false }],
  ['肝脏大小正常，形态规则。', '肝脏大小正常，形态不规则。', { a: '态规', b: '态不规', neg: true }],
  ['约-5 HU', '约+5 HU', { a: '约-', b: '约+', num: true }],
  ['结节约8cm。', '结节约8mm。', { num: true }],
])(
  "if the phone and the server recognise different text in a photograph, the doctor sees the difference and can accept the server's text: phone %s, server %s",
  (local, vision, conflict) => {
    expect(compareOcr(local, vision).conflicts).toMatchObject([conflict]);
    expect(applyOcrFixes(local, vision)).toEqual({ text: vision, count: 1, whole: false });
  },
);

it('the app ignores harmless differences, such as a missing list number, between the phone’s and the server’s text recognition', () => {
  const same = { whole: false, changed: 0, conflicts: [] };
  expect(compareOcr('1. 双肺纹理增多。\n2. 心影，3.5x2cm', '双肺纹理增多。\n心影,３.5×2cm')).toEqual(same);
  expect(compareOcr('', '')).toEqual(same);
});

it("if the phone and the server recognise very different texts in a photograph, the server's text replaces the phone's text", () => {
  const text = 'abcdefghijklmnopqrst';
  // For 20 characters the limit is max(8, 0.3 × 20) = 8: 8 changes are listed, 9 are too many.
  expect(compareOcr(text, `ABCDEFGH${text.slice(8)}`)).toMatchObject({ whole: false, changed: 8 });
  expect(compareOcr(text, `ABCDEFGHI${text.slice(9)}`)).toEqual({ whole: true, changed: 9, conflicts: [] });
  // Nothing matches, so 400 + 300 = 700 edits exceed the limit of 600, and the longer length
  // counts as changed.
  expect(compareOcr('a'.repeat(400), 'b'.repeat(300))).toMatchObject({ whole: true, changed: 400 });
  expect(applyOcrFixes('肝', '')).toEqual({ text: '肝', count: 1, whole: true });
});

it('if the phone and the server recognise different numbers in a photograph, the app lists these numbers', () => {
  // Numbers are compared as strings and cancel one for one, so the second 12 remains and 3.5
  // differs from 3.50.
  expect(numberMismatch('12 mm 3.5 cm 12', '12 mm 3.50 cm')).toEqual({
    onlyLocal: ['3.5', '12'],
    onlyVision: ['3.50'],
  });
});
