import { requireReplyBody } from '#/console/kit/replies';
import { figure } from '#/console/kit/texts';
import { adminApi } from '#/core/server/adminApi';
import { asRecord, asText, isRecord, listOf, maybeNumber, maybeText } from '#/core/state/json';
import { joinWithDots } from '#/core/text/joinTexts';
import { readItemUsage } from './itemUsage';

type Fields = Record<string, unknown>;

const PATH = '/api/admin/visits';

const PERIODS = [
  ['今日', 'Today'],
  ['昨日', 'Yesterday'],
  ['近7天', '7'],
  ['近30天', '30'],
  ['累计', 'All'],
] as const;

const rowsOf = listOf(value => (isRecord(value) ? value : undefined));

/** A figure exactly as the service wrote it: "12.50" keeps its last 0. */
const said = (value: unknown) => figure(maybeText(value));

const nameOf = (...names: unknown[]) => names.map(asText).find(Boolean) ?? '—';

const countLine = (name: string, { pv, total }: Fields) => `${name} · ${maybeText(pv ?? total) ?? 0}`;

const visitsLine = (name: unknown, { pv, ip }: Fields) => `${asText(name)} · ${said(pv)} PV · ${said(ip)} IP`;

function retentionOf({ total, repeatRate, repeat2, repeat5 }: Fields) {
  if (!maybeNumber(total)) return undefined;
  return {
    title: `30 天回访率 ${said(repeatRate)}%`,
    lines: [`${said(repeat2)} / ${said(total)} 个 IP 来过至少 2 天 · 高频 ${said(repeat5)} 个（≥5 天）`],
  };
}

function qualityOf(quality: Fields) {
  const { days, pv, uv, pvPerUv, onePageRate, deepRate, cv, nightShare, uaKinds } = quality;
  return {
    score: said(quality.score),
    verdict: asText(quality.verdict) || '流量质量',
    lines: [
      `近 ${said(days)} 天 · ${said(pv)} PV / ${said(uv)} 独立 IP`,
      `PV/UV ${said(pvPerUv)} · 只看 1 页 ${said(onePageRate)}% · 看 ≥3 页 ${said(deepRate)}%`,
      `时段起伏 ${said(cv)} · 凌晨占比 ${said(nightShare)}% · UA 种类 ${said(uaKinds)}`,
    ],
    flags: rowsOf(quality.flags).map(({ t, why, lv }) => ({
      text: joinWithDots(asText(t), asText(why)),
      alarms: lv === 'high',
    })),
  };
}

/** The service's figures as the lines that the screen shows. */
export function visitReport(stats: Fields) {
  const totals = asRecord(stats.totals);
  const first = (count: number, list: unknown) => rowsOf(list).slice(0, count);
  return {
    totals: PERIODS.map(([label, period]) => ({
      label,
      pv: said(totals[`pv${period}`]),
      ip: said(totals[`ip${period}`]),
    })),
    retention: retentionOf(asRecord(stats.retention)),
    daily: rowsOf(stats.daily)
      .slice(-14)
      .reverse()
      .map(day => visitsLine(day.date, day)),
    sources: first(30, stats.sourceSummary ?? stats.topReferers).map(row =>
      countLine(nameOf(row.source, row.referer, row.name), row),
    ),
    pages: first(40, stats.topPages).map(row => `${countLine(nameOf(row.path, row.name), row)} · ${said(row.ip)} IP`),
    searches: first(30, stats.topSearches).map(({ kw, n }) => `${asText(kw)} · ${said(n)}`),
    quality: isRecord(stats.quality) ? qualityOf(stats.quality) : undefined,
    devices: rowsOf(stats.devices).map(({ name, device, pv }) => `${nameOf(name, device, '设备')} · ${said(pv)} PV`),
    hours: rowsOf(stats.hourly).map(({ hour, h, pv }) => `${said(hour ?? h)} 时 · ${said(pv)} PV`),
    crawlers: first(30, stats.aiSources).map(row => countLine(nameOf(row.source, row.name), row)),
  };
}

export type VisitReport = ReturnType<typeof visitReport>;

export async function loadVisits() {
  const [stats, usage] = await Promise.all([
    adminApi.get(PATH),
    adminApi.get('/api/admin/item-usage').catch(() => null),
  ]);
  return { report: visitReport(requireReplyBody(stats)), usage: readItemUsage(usage).types };
}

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
