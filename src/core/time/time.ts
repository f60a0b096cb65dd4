import { DAY, HOUR } from './durations';

const two = (value: number) => String(value).padStart(2, '0');

/** "2026-01-03" in local time. */
export const dayOf = (date: Date) => `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;

/** "2026-01-03" in UTC. */
export const utcDate = (time: number) => new Date(time).toISOString().slice(0, 10);

/** The calendar day in UTC+8, by which the service counts its days. */
export const beijingDate = (now = Date.now()) => utcDate(now + 8 * HOUR);

/** "1/3" in local time. */
export const monthAndDay = (date: Date) => `${date.getMonth() + 1}/${date.getDate()}`;

/** "09:05" in local time. */
export const hourAndMinute = (date: Date) => `${two(date.getHours())}:${two(date.getMinutes())}`;

/** "01-03 09:05" in local time, with the year unless it is the present one. */
export function clock(time: number | string | Date, now = Date.now()): string {
  const date = new Date(time);
  const isThisYear = date.getFullYear() === new Date(now).getFullYear();
  return `${dayOf(date).slice(isThisYear ? -5 : 0)} ${hourAndMinute(date)}`;
}

/** Reads the service's time texts; one without a zone is in UTC. */
export function parseDate(text: string | null | undefined): Date | null {
  if (!text) return null;
  const joined = text.includes('T') ? text : text.replace(' ', 'T');
  return new Date(/z|[+-]\d{2}:?\d{2}$/i.test(joined) ? joined : `${joined}Z`);
}

const midnight = (at: number) => new Date(at).setHours(0, 0, 0, 0);

/** The days on the calendar since a time; none since an unknown one. */
export const daysSince = (at: number | undefined, now: number): number =>
  at === undefined ? 0 : Math.max(0, Math.round((midnight(now) - midnight(at)) / DAY));

/** How long ago, without a word for "ago"; an old time gives its local date. */
export function timeAgo(text: string | null | undefined): string {
  const time = parseDate(text);
  if (!time || Number.isNaN(time.getTime())) return '';
  const seconds = (Date.now() - time.getTime()) / 1000;
  if (seconds < 60) return '刚刚';
  if (seconds < 3600) return `${Math.floor(seconds / 60)} 分钟`;
  if (seconds < 86400) return `${Math.floor(seconds / 3600)} 小时`;
  if (seconds < 2592000) return `${Math.floor(seconds / 86400)} 天`;
  return dayOf(time);
}

export function greeting(hour = new Date().getHours()): string {
  if (hour < 5) return '夜深了';
  if (hour < 11) return '早上好';
  if (hour < 13) return '中午好';
  if (hour < 18) return '下午好';
  return '晚上好';
}
