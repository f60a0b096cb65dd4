import { usePathname } from 'expo-router';
import { useEffect } from 'react';
import { exchange } from '#/core/server/request';
import { APP_VERSION } from '#/core/site/addresses';
import { asRecord, parseJson } from '#/core/state/json';
import { beijingDate } from '#/core/time/time';
import { storage } from '#/platform/storage';

const LAST_VISIT = 'qv.visit.lv';
const SAME_PATH_PAUSE = 30_000;

const isDay = (value: unknown): value is string => typeof value === 'string' && /^\d{4}-\d{2}-\d{2}$/.test(value);

let lastPath = '';
let lastSent = 0;
let consultedDay = '';

/** The stored last-visit day, for the day's first beacon alone; undefined when nothing is to be told. */
async function lastVisit(today: string): Promise<string | undefined> {
  if (consultedDay === today) return undefined;
  consultedDay = today;
  const stored = await storage.get(LAST_VISIT).catch(() => null);
  if (stored === today) return undefined;
  return isDay(stored) ? stored : '';
}

async function send(path: string, now: number) {
  const today = beijingDate(now);
  const lv = await lastVisit(today);
  const reply = await exchange('/api/visit', {
    headers: { 'User-Agent': `Mozilla/5.0 (Linux; Android) NornwickApp/${APP_VERSION}` },
    json: {
      path: `/app${path === '/' ? '' : path}?utm_source=app`.slice(0, 200),
      utmSource: 'app',
      utmMedium: 'android',
      lv,
    },
  });
  if (lv === undefined) return;
  const day = asRecord(parseJson(reply.text())).lv;
  await storage.set(LAST_VISIT, isDay(day) ? day : today);
}

/** Tells the service that a route was opened. Pages of the site count themselves, and the console isn't counted. */
export function reportVisit(path: string) {
  if (!path || /^\/(web|admin)(\W|$)/.test(path)) return;
  const now = Date.now();
  if (path === lastPath && now - lastSent < SAME_PATH_PAUSE) return;
  lastPath = path;
  lastSent = now;
  send(path, now).catch(() => {});
}

export function useVisitBeacon(enabled: boolean) {
  const path = usePathname();
  useEffect(() => {
    if (enabled) reportVisit(path);
  }, [enabled, path]);
}
