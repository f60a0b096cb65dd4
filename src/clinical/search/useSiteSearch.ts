import { useLoad } from '#/core/state/useLoad';
import type { SearchHit } from '#/tools/catalogue/localSearch';
import { searchSite } from './siteSearch';

const PAUSE_MS = 350;
const SHORTEST_QUERY = 2;

/** The site's hits for a query, asked for once the typing pauses. */
export function useSiteSearch(query: string): readonly SearchHit[] {
  const wanted = query.trim();
  const key = wanted.length < SHORTEST_QUERY ? null : wanted;
  const { latest } = useLoad(key, () => searchSite(wanted), { pauseMs: PAUSE_MS });

  // The last hits stay while the doctor types on; under another query they would pass for hits of that one.
  return latest && wanted.startsWith(latest.key) ? latest.data : [];
}
