import { daysSince } from '#/core/time/time';

const MONTH = '(1[0-2]|0?[1-9])(?!\\d)';
const DAY = '(3[01]|[12]\\d|0?[1-9])(?!\\d)';
const CLOCK = '(?:[T ]?\\d?\\d[:：]\\d\\d)?';

/**
 * "2019年", "2019年3月" and "2019-3-5", then "12月31日 8:30" and "24年12月25日": each with its year, month and day. In "高血压10年
 * 12月30日剖宫产" the figures before the blank are no year, and in "2.2015年剖宫产" the first is a list's mark.
 */
const DATES = [
  `(?<!\\d)((?:19|20)\\d\\d)(?: ?[年./-] ?${MONTH}(?: ?[月./-] ?${DAY})?(?: ?[月日号])?${CLOCK}| ?年)`,
  `(?<!\\d)(?:(\\d\\d)年)?${MONTH} ?月 ?${DAY} ?[日号]${CLOCK}`,
].map(source => new RegExp(source, 'g'));

/** "去年" and "今年3月" as "2025年" and "2026年3月" */
const withYears = (text: string, thisYear: number): string =>
  text.replace(/(?<!年)(今(?=年\s*\d+\s*月)|去|前)年/g, (_, which) => `${thisYear - '今去前'.indexOf(which)}年`);

/** When a date began; without a day the middle of the month, without a year the last one. */
function dateIn(year: string | undefined, month: string, day = '15', now: number): number {
  const midnightIn = (someYear: number) => new Date(someYear, Number(month) - 1, Number(day)).getTime();
  const thisYear = new Date(now).getFullYear();
  return midnightIn(year ? Number(year.padStart(4, '20')) : thisYear - Number(midnightIn(thisYear) > now));
}

/**
 * "顺产 12月31日" as "顺产 1天前", what is a year old as "2年前", and "2027年1月3日剖宫产" as "明日剖宫产" until then: spans before
 * the text was written, as any other in it. Words are added to a text without making it new, so that a date may be later, and
 * counts as of the same day.
 */
export function datesAsSpans(text: string, writtenAt = Date.now(), now = Date.now()): string {
  const yearWritten = new Date(writtenAt).getFullYear();
  const spanSince = (_: string, year?: string, month?: string, day?: string) => {
    if (!month) return `${Math.max(0, yearWritten - Number(year))}年前`;
    const date = dateIn(year, month, day, now);
    if (day && date > now) return '明日';
    const days = Math.max(0, daysSince(date, now) - daysSince(writtenAt, now));
    return days < 365 ? `${days}天前` : `${Math.floor(days / 365)}年前`;
  };
  return DATES.reduce((rest, dates) => rest.replace(dates, spanSince), withYears(text, yearWritten));
}
