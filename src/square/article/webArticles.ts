import { fetchReply } from '#/core/server/request';
import { liveValue } from '#/core/state/liveValue';
import { type ArticleBlock, parseWebArticle } from './articleBlocks';

const MAX_CACHED = 30;

/** The articles that were loaded last, by their path on the site, oldest first. */
const cache = liveValue<ReadonlyMap<string, readonly ArticleBlock[]>>(new Map());

export const subscribeToCachedArticles = cache.subscribe;

/** Returns the article as it was last loaded, to be shown while the article loads again. */
export const cachedWebArticle = (path: string): readonly ArticleBlock[] | undefined => cache.get().get(path);

/** Loads the article at a path of the site. Resolves to null if the page has no article. */
export async function fetchWebArticle(path: string): Promise<readonly ArticleBlock[] | null> {
  // Skips the phone's own cache, because the cached page may contain a dose that was corrected since.
  const reply = await fetchReply(path, { headers: { Accept: 'text/html', 'Cache-Control': 'no-cache' } });
  if (!reply.ok) throw new Error(String(reply.status));
  const article = parseWebArticle(reply.text());
  // Keeps the cached article if the page has none: the page may be the sign-in page of a hospital's network.
  if (!article) return null;
  const others = [...cache.get()].filter(([other]) => other !== path);
  cache.set(new Map([...others, [path, article] as const].slice(-MAX_CACHED)));
  return article;
}

/** Removes a changed article's pages from the cache. Each agent has its own page of the article. */
export function forgetWebArticle(itemId: number) {
  const others = [...cache.get()].filter(([path]) => !path.endsWith(`/${itemId}`));
  if (others.length < cache.get().size) cache.set(new Map(others));
}
