import { api } from '#/core/server/api';
import type { Post } from '#/core/server/records';
import { ApiError } from '#/core/server/request';
import { listeners } from '#/platform/listeners';

/** Stores what the change makes of a screen's posts. */
export type SetPosts = (change: (posts: readonly Post[]) => readonly Post[]) => void;

/**
 * What the service has said of one post. The lists under the open screen hear it too: a heart that stayed empty there
 * would take the like back at the next tap.
 */
export const postChanged = listeners<Pick<Post, 'id'> & Partial<Post>>();

/** The doctor has published a post or a repost, or may have. */
export const published = listeners<void>();

const isRefusal = (error: unknown) => error instanceof ApiError && error.status >= 400 && error.status < 500;

/**
 * Sends a post or a repost, and lets the open screens load again: also when it may have arrived and only the answer was
 * lost. But first the service has to answer, or an error would take the place of what they show.
 */
export async function publish<T>(request: () => Promise<T>): Promise<T> {
  try {
    const reply = await request();
    published.tell();
    return reply;
  } catch (error) {
    if (!isRefusal(error))
      api.posts({ limit: 1 }).then(
        () => published.tell(),
        () => {},
      );
    throw error;
  }
}

/** Every other record stays the same object, so that its card is not drawn again. */
export function changePost(setPosts: SetPosts, id: number, change: (post: Post) => Partial<Post>) {
  setPosts(posts => posts.map(post => (post.id === id ? { ...post, ...change(post) } : post)));
}

const toggled = ({ liked, like_count = 0 }: Post) => ({ liked: !liked, like_count: like_count + (liked ? -1 : 1) });

/** Shows the like at once, and then what the service makes of it. */
export async function toggleLike(id: number, setPosts: SetPosts, reload: () => unknown) {
  changePost(setPosts, id, toggled);
  try {
    const { liked, like_count } = await api.like(id);
    postChanged.tell({ id, liked, like_count });
  } catch {
    // Without a network the reload fails too, and would leave a like that nobody has received.
    changePost(setPosts, id, toggled);
    reload();
  }
}
