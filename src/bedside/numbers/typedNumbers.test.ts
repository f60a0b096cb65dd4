/*
 * Checks that a number field keeps the separators of an ambiguous text, so that `decimal` gives
 * NaN for it instead of a wrong number.
 */
import { expect, test } from 'vitest';
import { decimal } from './decimal';
import { numberFieldText } from './typedNumbers';

test.each([
  ['8-10', '8-10', NaN],
  ['－5', '5', 5],
  ['1,2', '1,2', NaN],
  ['36。5', '36.5', 36.5],
])(
  'a typed range such as "8-10" is not mistaken for one number: %s is shown as %s and read as %d',
  (text, shown, value) => {
    // Enters the text character by character, because while typing, each step cleans a text that
    // was cleaned before.
    const typed = [...text].reduce((before, character) => numberFieldText(before + character, 6), '');
    expect([typed, decimal(typed)]).toEqual([shown, value]);
    expect(numberFieldText(text, 6)).toBe(shown);
  },
);
