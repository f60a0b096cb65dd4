import { api } from '#/core/server/api';
import type { Post, PostReply } from '#/core/server/records';
import { isAnonymous } from '#/square/posts/post';
import { postChanged } from '#/square/posts/postChanges';

/**
 * `replies` is null if the post has replies that failed to load. `outdated` is true if newer ones may be missing.
 * `hidesReader` is true if the doctor who reads the post may be its anonymous author.
 */
export type Thread = { post: Post; replies: PostReply[] | null; outdated?: boolean; hidesReader: boolean };

/** Looks for an anonymous post in the list of the reader's own posts. Resolves to true if that list fails to load. */
async function mayBeReadersPost({ id }: Post): Promise<boolean> {
  const readersPosts = await api.posts({ mine: true }).catch(() => null);
  return readersPosts?.items.some(post => post.id === id) ?? true;
}

export async function loadThread(slug: string): Promise<Thread> {
  const { post } = await api.post(slug);
  if (!post) throw new Error('帖子不存在或已删除');
  postChanged.notify(post);
  const [replies, hidesReader] = await Promise.all([loadReplies(post.id), isAnonymous(post) && mayBeReadersPost(post)]);
  return { post, replies: replies ?? (post.reply_count ? null : []), hidesReader };
}

/** The latest request for the replies of each post. */
const latestRequests = new Map<number, Promise<PostReply[] | null>>();

/** Loads the replies to a post, or null if that fails. If a newer request has begun, waits for the newer replies. */
export function loadReplies(postId: number): Promise<PostReply[] | null> {
  const request: Promise<PostReply[] | null> = api
    .replies(postId)
    .catch(() => null)
    .then(answer => {
      const latest = latestRequests.get(postId)!;
      const isOutdated = latest !== request;
      return isOutdated ? latest : (answer?.items ?? null);
    });
  latestRequests.set(postId, request);
  return request;
}
