import { expect, test } from 'vitest';
import { numericText } from './numericText';

test.each([
  ['12，5', '12,5'],
  ['12,000', '12,000'],
  ['12。5', '12.5'],
  ['１２．５', '12.5'],
  ['－2.5', '-2.5'],
  ['−3', '-3'],
  ['K 3.5 mmol/L', '3.5'],
  ['12 000', '12 000'],
  ['1/', '1/'],
  ['1/2', '1/2'],
  ['1e3', '1e3'],
  ['5.2×10⁹/L', '5.2×10'],
  ['1.2.3', '1.2.3'],
])('%s is kept as %s', (typed, kept) => {
  expect(numericText(typed)).toBe(kept);
});
