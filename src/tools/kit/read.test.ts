import { expect, test } from 'vitest';
import { dayNumber, dayText } from './calendar';
import { entireNumber, leadingInteger, lookUp, num } from './read';

test.each([
  [' 2.7 ', 2.7, 2, 2.7],
  ['.5', 0.5, NaN, 0.5],
  ['5-3', 5, 5, NaN],
  ['-1e2', -100, -1, -100],
  ['', NaN, NaN, 0],
  [undefined, NaN, NaN, NaN],
  ['Infinity', NaN, NaN, NaN],
])('the three readings of %j', (text, ...readings) =>
  expect([num(text), leadingInteger(text), entireNumber(text)]).toEqual(readings),
);

test('a table answers for its own codes only', () => {
  expect(['a', 'constructor', undefined].map(code => lookUp({ a: 0 }, code))).toEqual([0, undefined, undefined]);
});

test('a date must be in the calendar', () => {
  expect(dayText(dayNumber(' 2024-2-29') + 1.5)).toBe('2024-03-01');
  expect(['2023-02-29', '2024-13-01', '2024-01-00', '24-1-1'].map(dayNumber)).toEqual([NaN, NaN, NaN, NaN]);
});
