import { useLoad } from '#/core/state/useLoad';
import type { SearchHit } from '#/tools/catalogue/localSearch';
import { searchSite } from './siteSearch';

const TYPING_PAUSE_MS = 350;
const MIN_QUERY_LENGTH = 2;

/** Searches the site when the doctor stops typing, and returns its hits. */
export function useSiteSearch(query: string): readonly SearchHit[] {
  const trimmedQuery = query.trim();
  const key = trimmedQuery.length < MIN_QUERY_LENGTH ? null : trimmedQuery;
  const { latest } = useLoad(key, () => searchSite(trimmedQuery), { pauseMs: TYPING_PAUSE_MS });

  // While the doctor types on, the hits of the shorter query stay in view. Any other change removes them.
  return latest && trimmedQuery.startsWith(latest.key) ? latest.data : [];
}
