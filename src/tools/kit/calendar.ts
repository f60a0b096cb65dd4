import { DAY } from '#/core/time/durations';

/** A real date, typed as "2024-2-29" or "2024-02-29", in days since 1970; else NaN. No time zone enters. */
export function dayNumber(text: string | undefined): number {
  const match = /^(\d{4})-(\d{1,2})-(\d{1,2})$/.exec(text?.trim() ?? '');
  if (!match) return Number.NaN;
  const month = Number(match[2]) - 1;
  const date = new Date(0);
  date.setUTCFullYear(Number(match[1]), month, Number(match[3]));
  return date.getUTCMonth() === month ? date.getTime() / DAY : Number.NaN;
}

/** The date on which a day number falls, as "2024-02-29". */
export function dayText(day: number): string {
  return new Date(day * DAY).toISOString().replace(/T.*/, '');
}
