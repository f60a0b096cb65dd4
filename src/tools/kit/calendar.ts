import { DAY } from '#/core/time/durations';

/** Not with a slash, which parts day, month and year in any order. */
const DATES = [
  /^(\d{4})[-.。年](\d{1,2})[-.。月](\d{1,2})[日号]?$/,
  /^(\d{4})(\d\d)(\d\d)$/,
  /^()(\d{1,2})月(\d{1,2})[日号]?$/,
];

function dayOf(year: number, month: number, day: number): number {
  const date = new Date(0);
  date.setUTCFullYear(year, month - 1, day);
  return date.getUTCMonth() === month - 1 ? date.getTime() / DAY : Number.NaN;
}

function today(): number {
  const now = new Date();
  return dayOf(now.getFullYear(), now.getMonth() + 1, now.getDate());
}

/**
 * A real date in days since 1970: "2024-2-29", "20240229", "2024.2.29" or "2024年2月29日"; else NaN. "2月29日" is the last
 * one that isn't after `latest`.
 */
export function dayNumber(text = '', latest = today()): number {
  const typed = text.normalize('NFKC').replace(/\s/g, '');
  const match = DATES.map(form => form.exec(typed)).find(Boolean);
  if (!match) return Number.NaN;
  const [month, day] = [Number(match[2]), Number(match[3])];
  if (match[1]) return dayOf(Number(match[1]), month, day);
  const year = new Date(latest * DAY).getUTCFullYear();
  const inThatYear = dayOf(year, month, day);
  return inThatYear <= latest ? inThatYear : dayOf(year - 1, month, day);
}

/** The date on which a day number falls, as "2024-02-29". */
export function dayText(day: number): string {
  return new Date(day * DAY).toISOString().replace(/T.*/, '');
}
