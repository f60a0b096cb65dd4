/*
 * Checks how times from the service are read and shown, with a fixed present wherever the result
 * depends on it.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { clock, parseDate, timeAgo } from './time';

// Runs even after a failed test, so that the fake clock can't leak into the next one.
afterEach(() => vi.useRealTimers());

test.each([
  ['2026-01-03 09:05:00', '2026-01-03T09:05:00.000Z'],
  ['2026-01-03 09:05:00+08:00', '2026-01-03T01:05:00.000Z'],
  ['2026-01-03T09:05:00-0330', '2026-01-03T12:35:00.000Z'],
  ['2026-01-03T09:05:00z', '2026-01-03T09:05:00.000Z'],
  ['2026-01-03', '2026-01-03T00:00:00.000Z'],
])('a time from the server without a time zone is read as UTC: %s', (text, time) => {
  expect(parseDate(text)?.toISOString()).toBe(time);
});

test('a time one hour ago is shown as "1 hour", but a time 30 days ago is shown as a date', () => {
  // Without a zone this is local noon, far enough from midnight that a clock change can't alter
  // the expected date.
  vi.useFakeTimers({ now: new Date('2026-03-01T12:00:00') });
  const ago = (seconds: number) => timeAgo(new Date(Date.now() - seconds * 1000).toISOString());
  // The first time is an hour in the future. Its negative age is below one minute, so it counts as
  // 刚刚.
  expect([-3600, 59, 60, 3599, 3600, 30 * 86400 - 1, 30 * 86400].map(ago)).toEqual([
    '刚刚',
    '刚刚',
    '1 分钟',
    '59 分钟',
    '1 小时',
    '29 天',
    '2026-01-30',
  ]);
  expect(timeAgo('昨天')).toBe('');
});

test('a date in another year is shown with its year', () => {
  const newYear = new Date(2026, 0, 1).getTime();
  expect(clock(new Date(2026, 0, 3, 9, 5), newYear)).toBe('01-03 09:05');
  expect(clock(newYear - 1, newYear)).toBe('2025-12-31 23:59');
});
