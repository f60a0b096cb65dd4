import { api } from '#/core/server/api';
import type { SearchResult } from '#/core/server/records';
import { isCatalogueKind, parseSitePath } from '#/core/site/sitePaths';
import type { SearchHit } from '#/tools/catalogue/localSearch';

/** Converts a result of the site's search into a hit of the app. Returns null if the app can't open the page. */
export function hrefToHit({ href = '', title, excerpt, department }: Partial<SearchResult>): SearchHit | null {
  const sitePlace = parseSitePath(href);
  const titleAndScore = { title: title ?? '', score: 0 };
  if (sitePlace?.key && isCatalogueKind(sitePlace.kind)) {
    return { ...titleAndScore, kind: sitePlace.kind, key: sitePlace.key, sub: excerpt || department || '', icon: '🔎' };
  }
  if (href.startsWith('/labs/')) return { ...titleAndScore, kind: 'labs', key: href, sub: excerpt || '', icon: '🧪' };
  return null;
}

/** Searches the site. Returns no hits if the request fails. */
export async function searchSite(query: string): Promise<readonly SearchHit[]> {
  try {
    const reply = await api.search(query);
    return reply.results.flatMap(result => hrefToHit(result) ?? []);
  } catch {
    return [];
  }
}

/** Returns the words that other doctors search for most, or none if the request fails. */
export async function hotKeywords(): Promise<readonly string[]> {
  try {
    const reply = await api.hot();
    return reply.keywords.slice(0, 12).map(({ keyword }) => keyword);
  } catch {
    return [];
  }
}

/** The site's search lists guidelines as tools. Both kinds get the same id here, so that no hit appears twice. */
const idOfHit = ({ kind, key }: SearchHit) => `${kind === 'guideline' ? 'tool' : kind}:${key}`;

/** Returns the phone's hits, followed by the site's hits that the phone didn't find. */
export function joinHits(local: readonly SearchHit[], site: readonly SearchHit[]): SearchHit[] {
  const seenIds = new Set(local.map(idOfHit));
  const onlyOnSite = site.filter(hit => {
    const isNew = !seenIds.has(idOfHit(hit));
    seenIds.add(idOfHit(hit));
    return isNew;
  });
  return [...local, ...onlyOnSite];
}
