import { exchange } from '#/core/server/request';
import { liveValue } from '#/core/state/liveValue';
import { type ArticleBlock, parseWebArticle } from './articleBlocks';

const MAX_KEPT = 30;

/** By site path, oldest first. */
const kept = liveValue<ReadonlyMap<string, readonly ArticleBlock[]>>(new Map());

export const onKeptArticles = kept.subscribe;

/** The article as it was last read, to be shown while it is read anew. */
export const keptWebArticle = (path: string): readonly ArticleBlock[] | undefined => kept.get().get(path);

/** The article at a path of the site; null for a page without one. */
export async function fetchWebArticle(path: string): Promise<readonly ArticleBlock[] | null> {
  // The phone's network layer keeps pages, too, and staff correct doses in them.
  const reply = await exchange(path, { headers: { Accept: 'text/html', 'Cache-Control': 'no-cache' } });
  if (!reply.ok) throw new Error(String(reply.status));
  const article = parseWebArticle(reply.text());
  // Without one it may be the sign-in page of a ward's network.
  if (!article) return null;
  const others = [...kept.get()].filter(([other]) => other !== path);
  kept.set(new Map([...others, [path, article] as const].slice(-MAX_KEPT)));
  return article;
}

/** Once the item is known to have changed: its page, under whichever agent, is no longer shown. */
export function forgetWebArticle(itemId: number) {
  const others = [...kept.get()].filter(([path]) => !path.endsWith(`/${itemId}`));
  if (others.length < kept.get().size) kept.set(new Map(others));
}
