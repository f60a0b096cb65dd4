import { exchange } from '#/core/server/request';
import { type ArticleBlock, parseWebArticle } from './articleBlocks';

const MAX_KEPT = 30;

/** By site path, oldest first. */
const kept = new Map<string, readonly ArticleBlock[]>();

/** The article at a path of the site; null for a page without one. */
export async function fetchWebArticle(path: string): Promise<readonly ArticleBlock[] | null> {
  const known = kept.get(path);
  if (known !== undefined) return known;
  const reply = await exchange(path, { headers: { Accept: 'text/html' } });
  if (!reply.ok) throw new Error(String(reply.status));
  const article = parseWebArticle(reply.text());
  // Without one it may be the sign-in page of a ward's network.
  if (!article) return null;
  kept.set(path, article);
  for (const oldest of [...kept.keys()].slice(0, -MAX_KEPT)) kept.delete(oldest);
  return article;
}

/** After an edit: the item's page is read again, under whichever agent. */
export function forgetWebArticle(itemId: number) {
  for (const path of kept.keys()) if (path.endsWith(`/${itemId}`)) kept.delete(path);
}
