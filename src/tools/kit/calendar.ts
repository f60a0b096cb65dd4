import { DAY } from '#/core/time/durations';

/** The accepted ways to write a date. Slashes are excluded, because they don't show which number is the day. */
const DATE_FORMATS = [
  /^(\d{4})[-.。年](\d{1,2})[-.。月](\d{1,2})[日号]?$/,
  /^(\d{4})(\d\d)(\d\d)$/,
  /^()(\d{1,2})月(\d{1,2})[日号]?$/,
];

/** Returns NaN if the calendar has no such day. */
function daysSince1970(year: number, month: number, day: number): number {
  const date = new Date(0);
  date.setUTCFullYear(year, month - 1, day);
  return date.getUTCMonth() === month - 1 ? date.getTime() / DAY : Number.NaN;
}

function today(): number {
  const now = new Date();
  return daysSince1970(now.getFullYear(), now.getMonth() + 1, now.getDate());
}

/**
 * Returns a date as the number of days since 1970, or NaN if the text is no real date. The text may be "2024-2-29",
 * "20240229", "2024.2.29" or "2024年2月29日". A date without a year, "2月29日", is the last one up to `latestDay`.
 */
export function dayNumber(text = '', latestDay = today()): number {
  const compact = text.normalize('NFKC').replace(/\s/g, '');
  const match = DATE_FORMATS.map(format => format.exec(compact)).find(Boolean);
  if (!match) return Number.NaN;
  const [, year, month, day] = match;
  if (year) return daysSince1970(Number(year), Number(month), Number(day));
  const latestYear = new Date(latestDay * DAY).getUTCFullYear();
  const inLatestYear = daysSince1970(latestYear, Number(month), Number(day));
  return inLatestYear <= latestDay ? inLatestYear : daysSince1970(latestYear - 1, Number(month), Number(day));
}

/** Returns the date for a number of days since 1970, such as "2024-02-29". */
export function dayText(day: number): string {
  return new Date(day * DAY).toISOString().replace(/T.*/, '');
}
