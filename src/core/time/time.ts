import { DAY, HOUR, MINUTE } from './durations';

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** "2026-01-03" in local time. */
export const localDate = (date: Date) =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;

/** "2026-01-03" in UTC. */
export const utcDate = (time: number) => new Date(time).toISOString().slice(0, 10);

/** The day in Beijing (UTC+8), because the service uses this time zone. */
export const beijingDate = (now = Date.now()) => utcDate(now + 8 * HOUR);

/** "1/3" in local time. */
export const monthAndDay = (date: Date) => `${date.getMonth() + 1}/${date.getDate()}`;

/** "09:05" in local time. */
export const hourAndMinute = (date: Date) => `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;

/** "01-03 09:05" in local time. A time of another year gets its year: "2025-12-31 23:59". */
export function clock(time: number | string | Date, now = Date.now()): string {
  const date = new Date(time);
  const isThisYear = date.getFullYear() === new Date(now).getFullYear();
  return `${localDate(date).slice(isThisYear ? -5 : 0)} ${hourAndMinute(date)}`;
}

/** Reads a time from the service. A time without a zone is in UTC. */
export function parseDate(text: string | null | undefined): Date | null {
  if (!text) return null;
  // The phone's JavaScript engine reads only the capital letters "T" and "Z", and no date such as "2026-01-03Z".
  const upperCase = text.toUpperCase();
  const isoText = upperCase.includes('T') ? upperCase : upperCase.replace(' ', 'T');
  const isTimeWithoutZone = isoText.includes('T') && !/Z|[+-]\d{2}:?\d{2}$/.test(isoText);
  return new Date(isTimeWithoutZone ? `${isoText}Z` : isoText);
}

const midnightBefore = (at: number) => new Date(at).setHours(0, 0, 0, 0);

/** Returns the number of midnights since a time, or 0 if the time is unknown. */
export const daysSince = (at: number | undefined, now: number): number =>
  at === undefined ? 0 : Math.max(0, Math.round((midnightBefore(now) - midnightBefore(at)) / DAY));

/** Returns how long ago a time was, such as "5 分钟". After 30 days it returns the date. */
export function timeAgo(text: string | null | undefined): string {
  const time = parseDate(text);
  if (!time || Number.isNaN(time.getTime())) return '';
  const age = Date.now() - time.getTime();
  if (age < MINUTE) return '刚刚';
  if (age < HOUR) return `${Math.floor(age / MINUTE)} 分钟`;
  if (age < DAY) return `${Math.floor(age / HOUR)} 小时`;
  if (age < 30 * DAY) return `${Math.floor(age / DAY)} 天`;
  return localDate(time);
}

export function greeting(hour = new Date().getHours()): string {
  if (hour < 5) return '夜深了';
  if (hour < 11) return '早上好';
  if (hour < 13) return '中午好';
  if (hour < 18) return '下午好';
  return '晚上好';
}
