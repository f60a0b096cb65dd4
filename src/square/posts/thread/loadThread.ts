import { api } from '#/core/server/api';
import type { Post, PostReply } from '#/core/server/records';
import { postChanged } from '#/square/posts/postChanges';

/** `replies` is null when the post has some that could not be had; `outdated` until newer ones have come. */
export type Thread = { post: Post; replies: PostReply[] | null; outdated?: boolean };

export async function loadThread(slug: string): Promise<Thread> {
  const { post } = await api.post(slug);
  if (!post) throw new Error('帖子不存在或已删除');
  postChanged.tell(post);
  return { post, replies: (await loadReplies(post.id)) ?? (post.reply_count ? null : []) };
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
