/*
 * Computes the statistics of visits afresh from the shared list on each call. Filters choose a
 * date or a recent period, `grouped` divides the visits by a key, and `tally` turns each group
 * into its counts. `dayFigures` reports on one date, and `visitFigures` on the last 30 days, with
 * totals for other periods. Visitors are told apart by their IP address alone.
 */
import { DAY } from '#/core/time/durations';
import { beijingDate } from '#/core/time/time';
import { CRAWLERS, SEARCHES, type Visit, visits } from './visits';

const dateOf = ({ at }: Visit) => beijingDate(at);
/**
 * Beijing is eight hours ahead of UTC all year, so 18:00 UTC gives (18 + 8) % 24 = 2. The server's
 * own time zone has no influence.
 */
const hourOf = ({ at }: Visit) => (new Date(at).getUTCHours() + 8) % 24;
/**
 * Rounds to one decimal: 1 of 3 gives 333 / 10 = 33.3.
 */
const percent = (part: number, whole: number) => Math.round((1000 * part) / whole) / 10;

export const onDate = (date: string, list: readonly Visit[] = visits) => list.filter(visit => dateOf(visit) === date);

/**
 * Counts back from this moment, not from midnight, so seven days can touch eight dates.
 */
export const inLast = (days: number, list: readonly Visit[] = visits) =>
  list.filter(({ at }) => at > Date.now() - days * DAY);

/** The groups, largest first. */
export function grouped<Key>(list: readonly Visit[], keyOf: (visit: Visit) => Key): [Key, Visit[]][] {
  // Groups of equal size stay in the order of their first visit, because a map keeps that order
  // and the sort is stable.
  const groups = new Map<Key, Visit[]>();
  for (const visit of list) groups.set(keyOf(visit), [...(groups.get(keyOf(visit)) ?? []), visit]);
  return [...groups].sort(([, a], [, b]) => b.length - a.length);
}

const totalsOf = (list: readonly Visit[]) => ({ pv: list.length, ip: new Set(list.map(({ ip }) => ip)).size });

const tally = <Key>(list: readonly Visit[], keyOf: (visit: Visit) => Key) =>
  grouped(list, keyOf).map(([name, own]) => ({ name, ...totalsOf(own) }));

const topPages = (list: readonly Visit[]) =>
  tally(list, ({ path }) => path).map(({ name, ...totals }) => ({ path: name, ...totals }));

export const dayFigures = (date: string) => ({
  date,
  totals: totalsOf(onDate(date)),
  topPages: topPages(onDate(date)),
});

function periodTotals() {
  const yesterday = onDate(beijingDate(Date.now() - DAY));
  const periods = { Today: onDate(beijingDate()), Yesterday: yesterday, 7: inLast(7), 30: inLast(30), All: visits };
  // Joins figure and period into one flat key, such as "pvToday" or "ip30".
  return Object.fromEntries(
    Object.entries(periods).flatMap(([period, list]) =>
      Object.entries(totalsOf(list)).map(([figure, count]) => [figure + period, count]),
    ),
  );
}

function retentionOf(list: readonly Visit[]) {
  // Counts the dates on which each address came. Addresses with 1, 2 and 6 dates give a `repeat2`
  // of 2, a `repeat5` of 1 and a rate of 66.7.
  const days = grouped(list, ({ ip }) => ip).map(([, own]) => new Set(own.map(dateOf)).size);
  const [repeat2 = 0, repeat5] = [2, 5].map(least => days.filter(count => count >= least).length);
  return { total: days.length, repeatRate: percent(repeat2, days.length), repeat2, repeat5 };
}

function qualityOf(days: number) {
  const list = inLast(days);
  const depths = tally(list, ({ ip }) => ip).map(({ pv }) => pv);
  const hours = tally(list, hourOf).map(({ pv }) => pv);
  // An hour without visits forms no group, so this is the mean of the hours that have some.
  const mean = list.length / hours.length;
  // The standard deviation divided by the mean. Hours with 10, 20 and 30 visits give 8.16 / 20 =
  // 0.41, just enough to avoid the flag for even traffic.
  const cv = Math.sqrt(hours.reduce((sum, pv) => sum + (pv - mean) ** 2, 0) / hours.length) / mean;
  const nightShare = percent(list.filter(visit => hourOf(visit) < 6).length, list.length);
  const flags = [
    ...(cv < 0.4 ? [{ t: '全天流量过于平均', why: '真人访问通常白天多、夜里少', lv: 'high' }] : []),
    ...(nightShare > 15 ? [{ t: '凌晨访问偏多', why: '也可能来自夜班医生', lv: 'mid' }] : []),
  ];
  // Each flag costs 20 points, so the score is 100, 80 or 60.
  return {
    score: 100 - 20 * flags.length,
    verdict: flags.length > 0 ? '有可疑之处' : '正常',
    days,
    pv: list.length,
    uv: depths.length,
    pvPerUv: (list.length / depths.length).toFixed(1),
    onePageRate: percent(depths.filter(pv => pv === 1).length, depths.length),
    deepRate: percent(depths.filter(pv => pv >= 3).length, depths.length),
    cv: cv.toFixed(2),
    nightShare,
    uaKinds: tally(list, ({ device }) => device).length,
    flags,
  };
}

/**
 * `tally` puts the largest group first, so the figures by day and by hour are sorted again by
 * time. The numbers for searches and crawlers aren't counted but follow from the place in the
 * list: searches get 90, 45, 30 and so on.
 */
export function visitFigures() {
  const month = inLast(30);
  return {
    totals: periodTotals(),
    retention: retentionOf(month),
    daily: tally(month, dateOf)
      .map(({ name, ...totals }) => ({ date: name, ...totals }))
      .sort((a, b) => a.date.localeCompare(b.date)),
    sourceSummary: tally(month, ({ source }) => source),
    topPages: topPages(month),
    topSearches: SEARCHES.map((kw, place) => ({ kw, n: Math.round(90 / (place + 1)) })),
    quality: qualityOf(7),
    devices: tally(month, ({ device }) => device),
    hourly: tally(month, hourOf)
      .map(({ name, pv }) => ({ hour: name, pv }))
      .sort((a, b) => a.hour - b.hour),
    aiSources: CRAWLERS.map((source, place) => ({ source, pv: Math.round(140 / (place + 1)) })),
  };
}
