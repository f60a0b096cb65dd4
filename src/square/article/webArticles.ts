import { exchange } from '#/core/server/request';
import { type ArticleBlock, parseWebArticle } from './articleBlocks';

const MAX_KEPT = 30;

/** By site path, oldest first. */
const kept = new Map<string, readonly ArticleBlock[]>();

/** The article as it was last read, to be shown while it is read anew. */
export const keptWebArticle = (path: string): readonly ArticleBlock[] | undefined => kept.get(path);

/** The article at a path of the site; null for a page without one. */
export async function fetchWebArticle(path: string): Promise<readonly ArticleBlock[] | null> {
  // The phone's network layer keeps pages, too, and staff correct doses in them.
  const reply = await exchange(path, { headers: { Accept: 'text/html', 'Cache-Control': 'no-cache' } });
  if (!reply.ok) throw new Error(String(reply.status));
  const article = parseWebArticle(reply.text());
  // Without one it may be the sign-in page of a ward's network.
  if (!article) return null;
  kept.delete(path);
  kept.set(path, article);
  for (const oldest of [...kept.keys()].slice(0, -MAX_KEPT)) kept.delete(oldest);
  return article;
}

/** Once the item is known to have changed: its page, under whichever agent, is no longer shown. */
export function forgetWebArticle(itemId: number) {
  for (const path of kept.keys()) if (path.endsWith(`/${itemId}`)) kept.delete(path);
}
