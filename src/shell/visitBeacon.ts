/*
 * Sends the path of an opened screen to `/api/visit` when the hook sees a new path while it is
 * enabled. A repeat of the same path within 30 seconds is dropped, and a failed send is swallowed,
 * so a report never disturbs the screen. The first report of a Beijing day also carries the day of
 * the previous one, which storage keeps across restarts. The module variables last only as long as
 * the running app.
 */
import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { fetchReply } from '#/core/server/request';
import { APP_VERSION } from '#/core/site/addresses';
import { asRecord, parseJson } from '#/core/state/json';
import { beijingDate } from '#/core/time/time';
import { storage } from '#/platform/storage';

const LAST_VISIT_KEY = 'qv.visit.lv';
const SAME_PATH_PAUSE_MS = 30_000;

const isDay = (value: unknown): value is string => typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value);

let lastPath = '';
let lastSentAt = 0;
let lastReportDay = '';

/** Returns the day of the previous usage report, or '' if it is unknown. The next call counts today as reported. */
async function previousReportDay(today: string): Promise<string> {
  if (lastReportDay === today) return today;
  // Set before the storage read is awaited, so a second visit in the meantime gets today and sends
  // no `lv`.
  lastReportDay = today;
  const storedDay = await storage.get(LAST_VISIT_KEY).catch(() => null);
  return isDay(storedDay) ? storedDay : '';
}

async function sendVisit(path: string, now: number) {
  const today = beijingDate(now);
  const previousDay = await previousReportDay(today);
  const isFirstReportToday = previousDay !== today;
  const reply = await fetchReply('/api/visit', {
    headers: { 'User-Agent': `Mozilla/5.0 (Linux; Android) NornwickApp/${APP_VERSION}` },
    json: {
      path: `/app${path === '/' ? '' : path}?utm_source=app`.slice(0, 200),
      utmSource: 'app',
      utmMedium: 'android',
      lv: isFirstReportToday ? previousDay : undefined,
    },
  });
  // A request that throws never gets here and leaves the stored day as it was. The server's day
  // wins if it is well formed.
  if (!isFirstReportToday) return;
  const { lv: dayOnServer } = asRecord(parseJson(reply.text()));
  await storage.set(LAST_VISIT_KEY, isDay(dayOnServer) ? dayOnServer : today);
}

/** Tells the service which screen was opened. Skips administration screens, and web pages, which report themselves. */
export function reportVisit(path: string) {
  // The character after the word decides: `/admin/users` and `/web` match, `/website` doesn't.
  const isSitePageOrConsole = /^\/(web|admin)(\W|$)/.test(path);
  if (!path || isSitePageOrConsole) return;
  const now = Date.now();
  if (path === lastPath && now - lastSentAt < SAME_PATH_PAUSE_MS) return;
  lastPath = path;
  lastSentAt = now;
  sendVisit(path, now).catch(() => {});
}

export function useVisitBeacon(enabled: boolean) {
  const path = usePathname();
  useEffect(() => {
    if (enabled) reportVisit(path);
  }, [enabled, path]);
}
