import { api } from '#/core/server/api';
import type { Post, PostReply } from '#/core/server/records';
import { postChanged } from '#/square/posts/postChanges';

/** `replies` is null when the post has some that could not be had. */
export type Thread = { post: Post; replies: PostReply[] | null };

export async function loadThread(slug: string): Promise<Thread> {
  const { post } = await api.post(slug);
  if (!post) throw new Error('帖子不存在或已删除');
  postChanged.tell(post);
  const replies = await api.replies(post.id).catch(() => null);
  return { post, replies: replies?.items ?? (post.reply_count ? null : []) };
}
