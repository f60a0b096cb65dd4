/*
 * Adds a page visit to the shared list from which `visitFigures` computes its statistics.
 */
import { asText } from '#/core/state/json';
import { beijingDate } from '#/core/time/time';
import { bodyOf, json } from '../replies';
import type { Routes } from '../types';
import { visits } from '../visits';

export const visitRoutes: Routes = {
  'POST /api/visit': async request => {
    const body = await bodyOf(request);
    // Drops the query, so that "/labs/roc?a=1" and "/labs/roc" count as one page.
    const [path = ''] = asText(body.path).split('?');
    visits.push({ at: Date.now(), ip: '127.0.0.1', path, source: asText(body.utmSource), device: '手机' });
    return json({ lv: beijingDate() });
  },
};
