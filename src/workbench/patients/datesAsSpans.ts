import { daysSince } from '#/core/time/time';

const MONTH = '(1[0-2]|0?[1-9])(?!\\d)';
const DAY = '(3[01]|[12]\\d|0?[1-9])(?!\\d)';

/** "2019年", "2019年3月" and "2019-3-5", then "12月31日" and "24年12月25日": each with its year, month and day. */
const DATES = [
  `(?<![\\d.])((?:19|20)\\d\\d)(?:\\s*[年./-]\\s*${MONTH}(?:\\s*[月./-]\\s*${DAY})?\\s*[月日号]?|\\s*年)`,
  `(?<![\\d.])(?:(\\d\\d)\\s*年\\s*)?${MONTH}\\s*月\\s*${DAY}\\s*[日号]`,
].map(source => new RegExp(source, 'g'));

/** The days on the calendar since a date; without a day since the middle of the month, without a year since the last one. */
function daysFrom(year: string | undefined, month: string, day = '15', now: number): number {
  const midnightIn = (someYear: number) => new Date(someYear, Number(month) - 1, Number(day)).getTime();
  const thisYear = new Date(now).getFullYear();
  const itsYear = year ? Number(year.padStart(4, '20')) : thisYear - Number(midnightIn(thisYear) > now);
  return daysSince(midnightIn(itsYear), now);
}

/**
 * "顺产 12月31日" as "顺产 1天前", and what is a year old as "2年前": spans before the text was written, as any other in it.
 * Words are added to a text without making it new, so that a date may be later, and counts as of the same day.
 */
export function datesAsSpans(text: string, writtenAt = Date.now(), now = Date.now()): string {
  const spanSince = (_: string, year?: string, month?: string, day?: string) => {
    if (!month) return `${Math.max(0, new Date(writtenAt).getFullYear() - Number(year))}年前`;
    const days = Math.max(0, daysFrom(year, month, day, now) - daysSince(writtenAt, now));
    return days < 365 ? `${days}天前` : `${Math.floor(days / 365)}年前`;
  };
  return DATES.reduce((rest, dates) => rest.replace(dates, spanSince), text);
}
