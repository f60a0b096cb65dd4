import { bodyOf, json } from '../replies';
import type { Routes } from '../types';

export type Visit = { at: number; path: string; utmSource: string; utmMedium: string };

const MAX_VISITS = 5000;

/** The latest visits, oldest first. */
export const visits: Visit[] = [];

export const visitRoutes: Routes = {
  'POST /api/visit': async request => {
    const { path, utmSource, utmMedium } = await bodyOf(request);
    const at = Date.now();
    visits.push({
      at,
      path: String(path ?? ''),
      utmSource: String(utmSource ?? ''),
      utmMedium: String(utmMedium ?? ''),
    });
    if (visits.length > MAX_VISITS) visits.shift();
    // The calendar day in UTC+8.
    return json({ lv: new Date(at + 8 * 3_600_000).toISOString().slice(0, 10) });
  },
};
