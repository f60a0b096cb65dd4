import { useEffect, useState } from 'react';
import type { SearchHit } from './localSearch';
import { searchSite } from './siteSearch';

const PAUSE_MS = 350;
const SHORTEST_QUERY = 2;

type Answer = { query: string; hits: readonly SearchHit[] };

/** The site's hits for a query, asked for once the typing pauses. */
export function useSiteSearch(query: string): readonly SearchHit[] {
  const wanted = query.trim();
  const [answer, setAnswer] = useState<Answer>({ query: '', hits: [] });

  useEffect(() => {
    if (wanted.length < SHORTEST_QUERY) return;
    let superseded = false;
    const timer = setTimeout(async () => {
      const hits = await searchSite(wanted);
      if (!superseded) setAnswer({ query: wanted, hits });
    }, PAUSE_MS);
    return () => {
      superseded = true;
      clearTimeout(timer);
    };
  }, [wanted]);

  // The last hits stay while the doctor types on; under another query they would pass for hits of that one.
  return wanted.startsWith(answer.query) ? answer.hits : [];
}
