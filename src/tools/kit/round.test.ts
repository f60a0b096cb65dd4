import { expect, test } from 'vitest';
import { fixed, round, roundDose, roundThenPad, roundTo, shortestText, signedText } from './round';

test.each([
  [14.5 * 0.01, 2, 0.15],
  [6.949999999999999, 1, 7],
  [28.7 * 6 - 46.7, 0, 125],
  [-2.5, 0, -2],
  [-0.04, 1, 0],
])(
  'a half is rounded up, even after a tiny error in the calculation: %d to %d decimals is %d',
  (value, digits, rounded) => expect(round(value, digits)).toBe(rounded),
);

test.each([
  [0.32, 0.1, 0.3],
  [4.25, 0.5, 4.5],
  [1120, 250, 1000],
])('roundTo finds the nearest multiple of a step: %d in steps of %d is %d', (value, step, rounded) =>
  expect(roundTo(value, step)).toBe(rounded),
);

test('`fixed(7, 1)` is "7.0", but `fixed(1.45, 1)` is "1.4", because the computer stores slightly less than 1.45', () => {
  expect([fixed(7, 1), fixed(1.45, 1), fixed(round(1.45, 1), 1)]).toEqual(['7.0', '1.4', '1.5']);
});

test('a number is written without tiny calculation errors, without an exponent and without a minus before 0', () => {
  expect([1.45, -0.04, 7].map(value => roundThenPad(value, 1))).toEqual(['1.5', '0.0', '7.0']);
  expect([75.3 - 18.1, -0, -1.5e-7, 0.1 + 0.2 - 0.3].map(shortestText)).toEqual(['57.2', '0', '-0.00000015', '0']);
  expect([signedText(3), signedText(-2.5), signedText(0, 1), signedText(-0.04, 1)]).toEqual([
    '+3',
    '-2.5',
    '+0.0',
    '+0.0',
  ]);
});

test.each([
  [41, 615, 250, 500],
  [39, 615, 250, 600],
  [6, 90, 250, 90],
  [70, 45, 100, 50],
  [1.4, 0.014, 0.01, 0.014],
  [20, 0.2, 0.01, 0.2],
  [6, 0, 100, 0],
])(
  "a dose is rounded, but a child's dose changes by at most a tenth: weight %d kg, dose %d",
  (kg, dose, step, rounded) => expect(roundDose(dose, step, kg)).toBe(rounded),
);
