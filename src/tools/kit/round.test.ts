import { expect, test } from 'vitest';
import { fixed, round, roundTo } from './round';

test.each([
  [14.5 * 0.01, 2, 0.15],
  [6.949999999999999, 1, 7],
  [28.7 * 6 - 46.7, 0, 125],
  [-2.5, 0, -2],
  [-0.04, 1, 0],
])('%d to %d decimals is %d', (value, digits, rounded) => expect(round(value, digits)).toBe(rounded));

test.each([
  [0.32, 0.1, 0.3],
  [4.25, 0.5, 4.5],
  [1120, 250, 1000],
])('%d to the nearest %d is %d', (value, step, rounded) => expect(roundTo(value, step)).toBe(rounded));

test('a fixed text keeps its zeros and goes by the binary value', () => {
  expect([fixed(7, 1), fixed(1.45, 1), fixed(round(1.45, 1), 1)]).toEqual(['7.0', '1.4', '1.5']);
});
