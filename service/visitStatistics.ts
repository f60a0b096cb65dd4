/*
 * Computes the figures of the visit statistics from the list in `visits`. Visits are first
 * narrowed by date or by age, then grouped by a key such as page or hour, and the groups are
 * turned into counts. `visitStatistics` builds the whole report and `dayStatistics` the report of
 * one day. The list grows while the app runs and the clock moves on, so two calls can give
 * different figures.
 */
import { DAY } from '#/core/time/durations';
import { beijingDate } from '#/core/time/time';
import { CRAWLERS, SEARCHES, type Visit, visits } from './visits';

const dateOf = ({ at }: Visit) => beijingDate(at);
/**
 * Shifts UTC to Beijing time, which has no daylight saving: 20:00 UTC gives 28 % 24 = 4.
 */
const hourOf = ({ at }: Visit) => (new Date(at).getUTCHours() + 8) % 24;
/**
 * A percentage with one decimal: 1 of 3 gives round(333.3) / 10 = 33.3. `whole` must be above
 * zero, because 0 / 0 is NaN.
 */
const percent = (part: number, whole: number) => Math.round((1000 * part) / whole) / 10;

/**
 * `date` must be written as `beijingDate` writes it, since the two texts are compared.
 */
export const visitsOnDate = (date: string, list: readonly Visit[] = visits) =>
  list.filter(visit => dateOf(visit) === date);

/**
 * A sliding window that ends now, not whole calendar days: at noon, 7 days reach back to noon a
 * week ago.
 */
export const visitsInLastDays = (days: number, list: readonly Visit[] = visits) =>
  list.filter(({ at }) => at > Date.now() - days * DAY);

/**
 * Returns the largest group first; groups of equal size stay in the order of their first visit.
 * Keys should be texts or numbers, because a Map compares objects by identity.
 */
export function groupVisits<Key>(list: readonly Visit[], keyOf: (visit: Visit) => Key): [Key, Visit[]][] {
  const groups = new Map<Key, Visit[]>();
  for (const visit of list) groups.set(keyOf(visit), [...(groups.get(keyOf(visit)) ?? []), visit]);
  return [...groups].sort(([, a], [, b]) => b.length - a.length);
}

/**
 * Three visits from two addresses give pv 3 and ip 2.
 */
const totalsOf = (list: readonly Visit[]) => ({ pv: list.length, ip: new Set(list.map(({ ip }) => ip)).size });

const countByKey = <Key>(list: readonly Visit[], keyOf: (visit: Visit) => Key) =>
  groupVisits(list, keyOf).map(([name, group]) => ({ name, ...totalsOf(group) }));

const topPages = (list: readonly Visit[]) =>
  countByKey(list, ({ path }) => path).map(({ name, ...totals }) => ({ path: name, ...totals }));

export const dayStatistics = (date: string) => ({
  date,
  totals: totalsOf(visitsOnDate(date)),
  topPages: topPages(visitsOnDate(date)),
});

/** Returns the page views (pv) and the visitors (ip) of each period, for example `pvToday` and `ip30`. */
function periodTotals() {
  const periods = {
    Today: visitsOnDate(beijingDate()),
    Yesterday: visitsOnDate(beijingDate(Date.now() - DAY)),
    7: visitsInLastDays(7),
    30: visitsInLastDays(30),
    All: visits,
  };
  return Object.fromEntries(
    Object.entries(periods).flatMap(([period, list]) =>
      Object.entries(totalsOf(list)).map(([total, count]) => [total + period, count]),
    ),
  );
}

/**
 * Counts the different dates on which each address came. An address seen on 3 dates counts in
 * `repeat2` but not in `repeat5`, however many pages it opened.
 */
function visitorRetention(list: readonly Visit[]) {
  const days = groupVisits(list, ({ ip }) => ip).map(([, group]) => new Set(group.map(dateOf)).size);
  const [repeat2 = 0, repeat5] = [2, 5].map(minimumDays => days.filter(count => count >= minimumDays).length);
  return { total: days.length, repeatRate: percent(repeat2, days.length), repeat2, repeat5 };
}

/** Returns how much the numbers vary: their standard deviation, divided by their mean. */
function variationOf(numbers: readonly number[]): number {
  // For 2 and 4 the mean is 3 and the deviation 1, so the result is 0.33. Equal numbers give 0.
  const meanOf = (list: readonly number[]) => list.reduce((sum, number) => sum + number, 0) / list.length;
  const mean = meanOf(numbers);
  return Math.sqrt(meanOf(numbers.map(number => (number - mean) ** 2))) / mean;
}

function trafficQuality(days: number) {
  const list = visitsInLastDays(days);
  const pagesPerVisitor = countByKey(list, ({ ip }) => ip).map(({ pv }) => pv);
  const hourlyVariation = variationOf(countByKey(list, hourOf).map(({ pv }) => pv));
  const nightShare = percent(list.filter(visit => hourOf(visit) < 6).length, list.length);
  // Each flag costs 20 points, so the score is 100, 80 or 60.
  const flags = [
    ...(hourlyVariation < 0.4 ? [{ t: '全天流量过于平均', why: '真人访问通常白天多、夜里少', lv: 'high' }] : []),
    ...(nightShare > 15 ? [{ t: '凌晨访问偏多', why: '也可能来自夜班医生', lv: 'mid' }] : []),
  ];
  return {
    score: 100 - 20 * flags.length,
    verdict: flags.length > 0 ? '有可疑之处' : '正常',
    days,
    pv: list.length,
    uv: pagesPerVisitor.length,
    pvPerUv: (list.length / pagesPerVisitor.length).toFixed(1),
    onePageRate: percent(pagesPerVisitor.filter(pv => pv === 1).length, pagesPerVisitor.length),
    deepRate: percent(pagesPerVisitor.filter(pv => pv >= 3).length, pagesPerVisitor.length),
    cv: hourlyVariation.toFixed(2),
    nightShare,
    uaKinds: countByKey(list, ({ device }) => device).length,
    flags,
  };
}

/** Invents a count for a place in a ranking list: `highest` for the first place, and less for each place below. */
const sampleCount = (highest: number, position: number) => Math.round(highest / (position + 1));

export function visitStatistics() {
  const month = visitsInLastDays(30);
  // `countByKey` puts the busiest group first, so the days and hours are sorted again by time.
  return {
    totals: periodTotals(),
    retention: visitorRetention(month),
    daily: countByKey(month, dateOf)
      .map(({ name, ...totals }) => ({ date: name, ...totals }))
      .sort((a, b) => a.date.localeCompare(b.date)),
    sourceSummary: countByKey(month, ({ source }) => source),
    topPages: topPages(month),
    topSearches: SEARCHES.map((kw, position) => ({ kw, n: sampleCount(90, position) })),
    quality: trafficQuality(7),
    devices: countByKey(month, ({ device }) => device),
    hourly: countByKey(month, hourOf)
      .map(({ name, pv }) => ({ hour: name, pv }))
      .sort((a, b) => a.hour - b.hour),
    aiSources: CRAWLERS.map((source, position) => ({ source, pv: sampleCount(140, position) })),
  };
}
