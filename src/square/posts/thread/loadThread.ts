import { api } from '#/core/server/api';
import type { Post, PostReply } from '#/core/server/records';
import { isAnonymous } from '#/square/posts/post';
import { postChanged } from '#/square/posts/postChanges';

/**
 * `replies` is null when the post has some that could not be had; `outdated` until newer ones have come.
 * `hidesReader`: the reader has written the post without a name, or may have.
 */
export type Thread = { post: Post; replies: PostReply[] | null; outdated?: boolean; hidesReader: boolean };

/** An anonymous post doesn't tell whose it is, but its writer's own list has it. Without that list it may be anybody's. */
async function mayBeReaders({ id }: Post): Promise<boolean> {
  const own = await api.posts({ mine: true }).catch(() => null);
  return own?.items.some(post => post.id === id) ?? true;
}

export async function loadThread(slug: string): Promise<Thread> {
  const { post } = await api.post(slug);
  if (!post) throw new Error('帖子不存在或已删除');
  postChanged.tell(post);
  const [replies, hidesReader] = await Promise.all([loadReplies(post.id), isAnonymous(post) && mayBeReaders(post)]);
  return { post, replies: replies ?? (post.reply_count ? null : []), hidesReader };
}

/** The newest reading of each post's replies. */
const newest = new Map<number, Promise<PostReply[] | null>>();

/** An older reading that ends later gives what the newest gave: its own answer may lack a reply that has arrived since. */
export function loadReplies(postId: number): Promise<PostReply[] | null> {
  const reading: Promise<PostReply[] | null> = api
    .replies(postId)
    .catch(() => null)
    .then(reply => (newest.get(postId) === reading ? (reply?.items ?? null) : newest.get(postId)!));
  newest.set(postId, reading);
  return reading;
}
