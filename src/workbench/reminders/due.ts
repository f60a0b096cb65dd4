import { HOUR } from '#/core/time/durations';
import { hourAndMinute, monthAndDay } from '#/core/time/time';

export type DuePreset = { key: string; label: string; at: number };

type Dated = { due?: number };

export function isSameDay(one: number, other: number): boolean {
  const [a, b] = [new Date(one), new Date(other)];
  return a.getDate() === b.getDate() && a.getMonth() === b.getMonth() && a.getFullYear() === b.getFullYear();
}

/** Returns the time at `hour` o'clock after some days. Counts dates, because a day may have 23 or 25 hours. */
function daysLater(now: number, days: number, hour: number): number {
  const today = new Date(now);
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + days, hour).getTime();
}

/** Before this hour the night isn't over, so "明早" (tomorrow morning) still means the morning of the same date. */
const NIGHT_ENDS_HOUR = 5;

/** Returns the reminder times that a doctor can choose for a patient's to-do. */
export const duePresets = (now = Date.now()): DuePreset[] => [
  { key: '30m', label: '30 分钟', at: now + HOUR / 2 },
  { key: '1h', label: '1 小时', at: now + HOUR },
  { key: '2h', label: '2 小时', at: now + 2 * HOUR },
  { key: '4h', label: '4 小时', at: now + 4 * HOUR },
  { key: 'am', label: '明早 8 点', at: daysLater(now, new Date(now).getHours() < NIGHT_ENDS_HOUR ? 0 : 1, 8) },
];

/** Returns the reminder times that a doctor can choose for a follow-up case or a project. */
export const caseDuePresets = (now = Date.now()): DuePreset[] => [
  { key: '3d', label: '3 天', at: daysLater(now, 3, 9) },
  { key: '1w', label: '1 周', at: daysLater(now, 7, 9) },
  { key: '2w', label: '2 周', at: daysLater(now, 14, 9) },
  { key: '1m', label: '1 个月', at: daysLater(now, 30, 9) },
  { key: '3m', label: '3 个月', at: daysLater(now, 91, 9) },
  { key: '6m', label: '6 个月', at: daysLater(now, 182, 9) },
];

/** Writes a time as "08:05" for today, "3/2 09:00" for another day and "2025/12/30 09:00" for an earlier year. */
export function dueText(at: number, now = Date.now()): string {
  const date = new Date(at);
  const year = date.getFullYear() < new Date(now).getFullYear() ? `${date.getFullYear()}/` : '';
  return (isSameDay(at, now) ? '' : `${year}${monthAndDay(date)} `) + hourAndMinute(date);
}

export const isDueBefore = ({ due }: Dated, time: number): boolean => due !== undefined && due < time;

/** Sorts the earliest due time first, and records without a due time last. */
export const byDue = (a: Dated, b: Dated): number => (a.due ?? Number.MAX_VALUE) - (b.due ?? Number.MAX_VALUE);

/** Sorts like `byDue`. Among records with the same due time, the one that was changed last comes first. */
export const byDueThenChange = (a: Dated & { updatedAt: number }, b: Dated & { updatedAt: number }): number =>
  byDue(a, b) || b.updatedAt - a.updatedAt;
