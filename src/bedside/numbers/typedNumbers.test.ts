import { expect, test } from 'vitest';
import { decimal } from './decimal';
import { typedNumber } from './typedNumbers';

test.each([
  ['8-10', '8-10', NaN],
  ['－5', '5', 5],
  ['1,2', '1,2', NaN],
  ['36。5', '36.5', 36.5],
])('%s, typed sign by sign, stands as %s in a box of the ward and counts as %d', (text, shown, value) => {
  const typed = [...text].reduce((before, sign) => typedNumber(before + sign, 6), '');
  expect([typed, decimal(typed)]).toEqual([shown, value]);
  expect(typedNumber(text, 6)).toBe(shown);
});
