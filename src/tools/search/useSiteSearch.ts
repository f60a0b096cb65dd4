import { useEffect, useState } from 'react';
import type { SearchHit } from '#/tools/localSearch';
import { searchSite } from '#/tools/search/siteSearch';

const PAUSE_MS = 350;
const SHORTEST_QUERY = 2;

/** The site's hits for a query, asked for once the typing pauses. */
export function useSiteSearch(query: string): readonly SearchHit[] {
  const wanted = query.trim();
  const [hits, setHits] = useState<readonly SearchHit[]>([]);

  useEffect(() => {
    if (wanted.length < SHORTEST_QUERY) {
      setHits([]);
      return;
    }
    let superseded = false;
    const timer = setTimeout(async () => {
      const found = await searchSite(wanted);
      if (!superseded) setHits(found);
    }, PAUSE_MS);
    return () => {
      superseded = true;
      clearTimeout(timer);
    };
  }, [wanted]);

  return hits;
}
