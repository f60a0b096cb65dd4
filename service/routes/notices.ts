/*
 * Lists the notices with an id above `since`, at most `limit` of them and without revoked ones.
 */
import { notices } from '../notices';
import { json } from '../replies';
import type { Routes } from '../types';

export const noticeRoutes: Routes = {
  'GET /api/app/notices': (_request, { url }) => {
    const since = Number(url.searchParams.get('since')) || 0;
    const limit = Number(url.searchParams.get('limit')) || 20;
    // `filter` makes a new array, so `reverse` leaves the shared list in its order.
    const items = notices.filter(({ id, revoked }) => id > since && !revoked).reverse();
    return json({ latestId: notices.length, items: items.slice(0, limit) });
  },
};
