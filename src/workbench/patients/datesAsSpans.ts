import { daysSince } from '#/core/time/time';

const MONTH = '(1[0-2]|0?[1-9])(?!\\d)';
const DAY = '(3[01]|[12]\\d|0?[1-9])(?!\\d)';
const CLOCK = '(?:[T ]?\\d?\\d[:：]\\d\\d)?';
const ANY_DAY_TO_COME = '明日';

/** Dates, with the groups year, month and day. */
const DATES = [
  // A year with four digits, alone or in a date: "2019年", "2019-3-5".
  `(?<!\\d)((?:19|20)\\d\\d)(?: ?[年./-] ?${MONTH}(?: ?[月./-] ?${DAY})?(?: ?[月日号])?${CLOCK}| ?年)`,
  // A month with a day: "12月31日 8:30", "24年12月25日". In "高血压10年 12月30日" (hypertension for 10 years), the 10
  // is no year, because a space follows 年.
  `(?<!\\d)(?:(\\d\\d)年)?${MONTH} ?月 ?${DAY} ?[日号]${CLOCK}`,
].map(source => new RegExp(source, 'g'));

/** Replaces 今年 (this year), 去年 and 前年 by the year itself: "今年3月" becomes "2026年3月". */
function relativeYearsToNumbers(text: string, thisYear: number): string {
  const yearsBack: Readonly<Record<string, number>> = { 今: 0, 去: 1, 前: 2 };
  return text.replace(/(?<!年)(今(?=年\s*\d+\s*月)|去|前)年/g, (_, word) => `${thisYear - yearsBack[word]!}年`);
}

/** Returns a date at midnight. Without a day, it is the 15th. Without a year, it is the last such date before now. */
function startOfDate(year: string | undefined, month: string, day = '15', now: number): number {
  const dateInYear = (someYear: number) => new Date(someYear, Number(month) - 1, Number(day)).getTime();
  // Reads "24" as 2024.
  if (year) return dateInYear(Number(year.padStart(4, '20')));
  const thisYear = new Date(now).getFullYear();
  const isStillToCome = dateInYear(thisYear) > now;
  return dateInYear(isStillToCome ? thisYear - 1 : thisYear);
}

/** Turns a date into "5天前" (5 days before writing). Any future date becomes 明日 (tomorrow): its day doesn't matter. */
export function datesAsSpans(text: string, writtenAt = Date.now(), now = Date.now()): string {
  const writtenYear = new Date(writtenAt).getFullYear();
  const dateToSpan = (_: string, year?: string, month?: string, day?: string) => {
    if (!month) return `${Math.max(0, writtenYear - Number(year))}年前`;
    const date = startOfDate(year, month, day, now);
    const isStillToCome = day !== undefined && date > now;
    if (isStillToCome) return ANY_DAY_TO_COME;
    const [dateDaysAgo, writtenDaysAgo] = [daysSince(date, now), daysSince(writtenAt, now)];
    // The doctor may add a date to an older text. This date can be after the first writing, so negative days become 0.
    const daysBeforeWriting = Math.max(0, dateDaysAgo - writtenDaysAgo);
    return daysBeforeWriting < 365 ? `${daysBeforeWriting}天前` : `${Math.floor(daysBeforeWriting / 365)}年前`;
  };
  const withYearNumbers = relativeYearsToNumbers(text, writtenYear);
  return DATES.reduce((replaced, datePattern) => replaced.replace(datePattern, dateToSpan), withYearNumbers);
}
