import { api } from '#/core/server/api';
import type { SearchResult } from '#/core/server/records';
import { isCatalogueKind, parseSitePath } from '#/core/site/sitePaths';
import type { SearchHit } from '#/tools/catalogue/localSearch';

/** A result of the site's search as content of the app; none for a page that the app has no screen for. */
export function hrefToHit({ href = '', title, excerpt, department }: Partial<SearchResult>): SearchHit | null {
  const place = parseSitePath(href);
  const found = { title: title ?? '', score: 0 };
  if (place?.key && isCatalogueKind(place.kind)) {
    return { ...found, kind: place.kind, key: place.key, sub: excerpt || department || '', icon: '🔎' };
  }
  if (href.startsWith('/labs/')) return { ...found, kind: 'labs', key: href, sub: excerpt || '', icon: '🧪' };
  return null;
}

/** What the service finds; nothing when it can't be asked. */
export async function searchSite(query: string): Promise<readonly SearchHit[]> {
  try {
    const reply = await api.search(query);
    return reply.results.flatMap(result => hrefToHit(result) ?? []);
  } catch {
    return [];
  }
}

/** What colleagues search for most. */
export async function hotKeywords(): Promise<readonly string[]> {
  try {
    const reply = await api.hot();
    return reply.keywords.slice(0, 12).map(({ keyword }) => keyword);
  } catch {
    return [];
  }
}

const idOf = ({ kind, key }: SearchHit) => `${kind === 'guideline' ? 'tool' : kind}:${key}`;

/** The phone's hits, then those that the site alone has; its search doesn't tell guideline tools from others. */
export function joinHits(local: readonly SearchHit[], site: readonly SearchHit[]): SearchHit[] {
  const known = new Set(local.map(idOf));
  const added = site.filter(hit => !known.has(idOf(hit)) && known.add(idOf(hit)));
  return [...local, ...added];
}
