/*
 * Fetches feed pages and single entries from the app's API, and parses each reply before a caller
 * sees it. The shared `get` helper turns a refused request into an error text, taken from the
 * reply if it has one. `loadPool` builds on `orbiscaFeed`: it needs the first page's total before
 * it can request the rest.
 */
import { ApiError, errorTextOf, request } from '#/core/server/request';
import { asNumber, fieldsOf, listOf, maybeNumber, recordOf } from '#/core/state/json';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { type OrbiscaEntry, readEntry } from './entry';

type FeedQuery = { track?: string; region?: string; page?: number; limit?: number };

const readFeed = recordOf({ items: listOf(readEntry), total: asNumber, page: maybeNumber });

const get = (path: string) =>
  request(`/api/orbisca/${path}`, { refusalText: (status, reply) => errorTextOf(reply) || `加载失败（${status}）` });

export async function orbiscaFeed({ track, region, page = 1, limit }: FeedQuery = {}) {
  const query = new URLSearchParams();
  if (track) query.set('track', track);
  if (region) query.set('region', region);
  // Page 1 is left out of the query, so a request without `page` means the first page.
  if (page > 1) query.set('page', String(page));
  // A missing limit and a limit of 0 both become 20.
  query.set('limit', String(limit || 20));
  const feed = readFeed(await get(`feed?${query}`));
  if (!feed) throw new ApiError('暂时无法读取资讯', 0);
  return feed;
}

export async function orbiscaItem(id: string | number) {
  return fieldsOf({ item: readEntry })(await get(encodeUrlPart(id)));
}

const POOL_PAGE_SIZE = 50;
const POOL_PAGES = 4;

/** Loads the newest entries of the whole feed, up to 200. The phone then sorts them by discipline. */
export async function loadPool(): Promise<OrbiscaEntry[]> {
  const first = await orbiscaFeed({ limit: POOL_PAGE_SIZE });
  // With a total of 120, ceil(120 / 50) is 3, so pages 2 and 3 follow. A total of 1000 stops at 4
  // pages. A total of 0 gives -1, which `Array.from` treats as an empty length.
  const furtherPages = Math.min(POOL_PAGES, Math.ceil(first.total / POOL_PAGE_SIZE)) - 1;
  const furtherFeeds = await Promise.all(
    Array.from({ length: furtherPages }, (_, index) => orbiscaFeed({ page: index + 2, limit: POOL_PAGE_SIZE })),
  );
  const entries = [first, ...furtherFeeds].flatMap(({ items }) => items);
  // The feed can shift between requests, so two pages may hold the same entry. The map keeps one
  // per id, at its first position but with the later copy's data.
  return [...new Map(entries.map(entry => [entry.id, entry])).values()];
}
