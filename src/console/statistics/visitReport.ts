/*
 * Fetches the visit statistics and turns them into texts, so that the components have nothing left
 * to calculate. The reply is treated as untyped: visitReport takes each part through rowsOf,
 * asRecord or isRecord before it reads fields, and the small line functions put the texts
 * together. loadVisits gives the whole report with the usage table, and loadDay gives one day in
 * the shape that the Lines component accepts.
 */
import { requireReplyBody } from '#/console/kit/replies';
import { orDash } from '#/console/kit/texts';
import { adminApi } from '#/core/server/adminApi';
import { asRecord, asText, isRecord, listOf, maybeNumber, maybeText } from '#/core/state/json';
import { joinWithDots } from '#/core/text/joinTexts';
import { readItemUsage } from './itemUsage';

type Fields = Record<string, unknown>;

const PATH = '/api/admin/visits';

/**
 * The second part completes the field names of the totals: "Today" leads to pvToday and ipToday,
 * "7" to pv7 and ip7.
 */
const PERIODS = [
  ['今日', 'Today'],
  ['昨日', 'Yesterday'],
  ['近7天', '7'],
  ['近30天', '30'],
  ['累计', 'All'],
] as const;

const rowsOf = listOf(value => (isRecord(value) ? value : undefined));

/** Shows a number exactly as the service wrote it: "12.50" keeps its last 0. */
const exactText = (value: unknown) => orDash(maybeText(value));

/**
 * Skips empty texts as well as missing ones, which "??" between the names wouldn't do.
 */
const firstFilled = (...names: unknown[]) => names.map(asText).find(Boolean) ?? '—';

/**
 * pv goes before total, and a pv of 0 is kept. If both are missing the line says 0, unlike
 * visitsLine, which shows a dash.
 */
const countLine = (name: string, { pv, total }: Fields) => `${name} · ${maybeText(pv ?? total) ?? 0}`;

const visitsLine = (name: unknown, { pv, ip }: Fields) => `${asText(name)} · ${exactText(pv)} PV · ${exactText(ip)} IP`;

/**
 * A total of 0 or none at all gives undefined, so no rate is shown that rests on no visitors.
 */
function retentionTexts({ total, repeatRate, repeat2, repeat5 }: Fields) {
  if (!maybeNumber(total)) return undefined;
  return {
    title: `30 天回访率 ${exactText(repeatRate)}%`,
    lines: [`${exactText(repeat2)} / ${exactText(total)} 个 IP 来过至少 2 天 · 高频 ${exactText(repeat5)} 个（≥5 天）`],
  };
}

/**
 * Only the level "high" sets alarms; any other level is drawn as an ordinary remark. An empty
 * verdict gets a general title.
 */
function qualityTexts(quality: Fields) {
  const { days, pv, uv, pvPerUv, onePageRate, deepRate, cv, nightShare, uaKinds } = quality;
  return {
    score: exactText(quality.score),
    verdict: asText(quality.verdict) || '流量质量',
    lines: [
      `近 ${exactText(days)} 天 · ${exactText(pv)} PV / ${exactText(uv)} 独立 IP`,
      `PV/UV ${exactText(pvPerUv)} · 只看 1 页 ${exactText(onePageRate)}% · 看 ≥3 页 ${exactText(deepRate)}%`,
      `时段起伏 ${exactText(cv)} · 凌晨占比 ${exactText(nightShare)}% · UA 种类 ${exactText(uaKinds)}`,
    ],
    flags: rowsOf(quality.flags).map(({ t, why, lv }) => ({
      text: joinWithDots(asText(t), asText(why)),
      alarms: lv === 'high',
    })),
  };
}

/** Converts the service's statistics into the texts that the screen shows. */
export function visitReport(stats: Fields) {
  // The days are cut with slice(-14) before they are reversed, which relies on the service listing
  // the oldest first: of 30 days, the 30th comes out on top. The other lists keep the service's
  // order and are cut from the front.
  const totals = asRecord(stats.totals);
  const firstRows = (count: number, list: unknown) => rowsOf(list).slice(0, count);
  return {
    totals: PERIODS.map(([label, fieldSuffix]) => ({
      label,
      pv: exactText(totals[`pv${fieldSuffix}`]),
      ip: exactText(totals[`ip${fieldSuffix}`]),
    })),
    retention: retentionTexts(asRecord(stats.retention)),
    daily: rowsOf(stats.daily)
      .slice(-14)
      .reverse()
      .map(day => visitsLine(day.date, day)),
    sources: firstRows(30, stats.sourceSummary ?? stats.topReferers).map(row =>
      countLine(firstFilled(row.source, row.referer, row.name), row),
    ),
    pages: firstRows(40, stats.topPages).map(
      row => `${countLine(firstFilled(row.path, row.name), row)} · ${exactText(row.ip)} IP`,
    ),
    searches: firstRows(30, stats.topSearches).map(({ kw, n }) => `${asText(kw)} · ${exactText(n)}`),
    quality: isRecord(stats.quality) ? qualityTexts(stats.quality) : undefined,
    devices: rowsOf(stats.devices).map(
      ({ name, device, pv }) => `${firstFilled(name, device, '设备')} · ${exactText(pv)} PV`,
    ),
    hours: rowsOf(stats.hourly).map(({ hour, h, pv }) => `${exactText(hour ?? h)} 时 · ${exactText(pv)} PV`),
    crawlers: firstRows(30, stats.aiSources).map(row => countLine(firstFilled(row.source, row.name), row)),
  };
}

export type VisitReport = ReturnType<typeof visitReport>;

/**
 * A failed usage request is turned into null, so it costs only the usage tab. Without that catch,
 * Promise.all would reject and the visits would be lost too.
 */
export async function loadVisits() {
  const [stats, usage] = await Promise.all([
    adminApi.get(PATH),
    adminApi.get('/api/admin/item-usage').catch(() => null),
  ]);
  return { report: visitReport(requireReplyBody(stats)), usage: readItemUsage(usage).types };
}

/**
 * Throws before any request if the trimmed text isn't in the form 2026-10-16; "2026-1-6" is
 * refused. What passes has only digits and hyphens, so it goes into the address without encoding.
 */
export async function loadDay(text: string) {
  const date = text.trim();
  if (!/^\d{4}-\d{2}-\d{2}$/.test(date)) throw new Error('日期写成 2026-10-16');
  const day = requireReplyBody(await adminApi.get(`${PATH}?date=${date}`));
  const { pv, ip } = asRecord(day.totals);
  return {
    title: `${asText(day.date)} · ${maybeText(pv) ?? 0} PV · ${maybeText(ip) ?? 0} 独立 IP`,
    lines: rowsOf(day.topPages)
      .slice(0, 20)
      .map(page => visitsLine(page.path, page)),
  };
}

export type DayVisits = Awaited<ReturnType<typeof loadDay>>;
