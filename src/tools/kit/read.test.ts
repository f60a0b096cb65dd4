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
])('a calculator reads the right number from a typed text: %j', (text, ...readings) =>
  expect([num(text), leadingInteger(text), entireNumber(text)]).toEqual(readings),
);

test('looking up an unknown code in a table finds nothing, even if the code is "constructor"', () => {
  expect(['a', 'constructor', undefined].map(code => lookUp({ a: 0 }, code))).toEqual([0, undefined, undefined]);
});

test.each([
  ['8月20日', '2026-12-31', '2026-08-20'],
  ['8月20日', '2026-08-20', '2026-08-20'],
  ['12月31日', '2027-01-01', '2026-12-31'],
  ['2月29日', '2025-01-10', '2024-02-29'],
])('a typed date without a year never means a day in the future: "%s", typed on %s, means %s', (text, latest, date) => {
  expect(dayText(dayNumber(text, dayNumber(latest)))).toBe(date);
});

test('a date may be written in several ways, but must exist in the calendar', () => {
  expect(dayText(dayNumber(' 2024-2-29') + 1.5)).toBe('2024-03-01');
  const written = ['20240229', '2024.2.29', '2024。2。29', '2024 年 2 月 29 日', '２０２４－２－２９', '2024年2月29'];
  expect([...new Set(written.map(text => dayText(dayNumber(text))))]).toEqual(['2024-02-29']);
  expect(['2024/2/29', '2024229', '2024-02', '2.29', '2/29'].filter(text => dayNumber(text))).toEqual([]);
  expect(['2023-02-29', '2024-13-01', '2024-01-00', '24-1-1'].map(dayNumber)).toEqual([NaN, NaN, NaN, NaN]);
});
