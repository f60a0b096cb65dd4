import { HOUR } from '#/core/time/durations';
import { hourAndMinute, monthAndDay } from '#/core/time/time';

export type DuePreset = { key: string; label: string; at: number };

type Dated = { due?: number };

export function sameDay(one: number, other: number): boolean {
  const [a, b] = [new Date(one), new Date(other)];
  return a.getDate() === b.getDate() && a.getMonth() === b.getMonth() && a.getFullYear() === b.getFullYear();
}

/** By the calendar, so that a change of the clocks in between doesn't move the hour. */
function daysLater(now: number, days: number, hour: number): number {
  const today = new Date(now);
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + days, hour).getTime();
}

/** Until then a night is not over, and "tomorrow morning" is the one that it ends in. */
const NIGHT_ENDS = 5;

/** For a patient's to-do. */
export const duePresets = (now = Date.now()): DuePreset[] => [
  { key: '30m', label: '30 分钟', at: now + HOUR / 2 },
  { key: '1h', label: '1 小时', at: now + HOUR },
  { key: '2h', label: '2 小时', at: now + 2 * HOUR },
  { key: '4h', label: '4 小时', at: now + 4 * HOUR },
  { key: 'am', label: '明早 8 点', at: daysLater(now, new Date(now).getHours() < NIGHT_ENDS ? 0 : 1, 8) },
];

/** For a case's follow-up and a project's milestone. */
export const caseDuePresets = (now = Date.now()): DuePreset[] => [
  { key: '3d', label: '3 天', at: daysLater(now, 3, 9) },
  { key: '1w', label: '1 周', at: daysLater(now, 7, 9) },
  { key: '2w', label: '2 周', at: daysLater(now, 14, 9) },
  { key: '1m', label: '1 个月', at: daysLater(now, 30, 9) },
  { key: '3m', label: '3 个月', at: daysLater(now, 91, 9) },
  { key: '6m', label: '6 个月', at: daysLater(now, 182, 9) },
];

/** "08:05" for today, else "3/2 09:00", and "2025/12/30 09:00" for an earlier year. */
export function dueText(at: number, now = Date.now()): string {
  const date = new Date(at);
  const year = date.getFullYear() < new Date(now).getFullYear() ? `${date.getFullYear()}/` : '';
  return (sameDay(at, now) ? '' : `${year}${monthAndDay(date)} `) + hourAndMinute(date);
}

export const isDueBefore = ({ due }: Dated, time: number): boolean => due !== undefined && due < time;

/** Earliest first, the undated last. */
export const byDue = (a: Dated, b: Dated): number => (a.due ?? Number.MAX_VALUE) - (b.due ?? Number.MAX_VALUE);

/** Among equals, what was worked on last comes first. */
export const byDueThenChange = (a: Dated & { updatedAt: number }, b: Dated & { updatedAt: number }): number =>
  byDue(a, b) || b.updatedAt - a.updatedAt;
