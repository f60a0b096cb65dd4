import { api } from '#/core/server/api';
import type { Post } from '#/core/server/records';
import { ApiError } from '#/core/server/request';
import { createListeners } from '#/platform/listeners';

export type SetPosts = (change: (posts: readonly Post[]) => readonly Post[]) => void;

/** Announces new values of a post to all open lists. Otherwise a tap on an outdated like button could remove a like. */
export const postChanged = createListeners<Pick<Post, 'id'> & Partial<Post>>();

/** Tells the open lists to load again, because the doctor has published a post or a repost. */
export const published = createListeners<void>();

const isRefusedByService = (error: unknown) => error instanceof ApiError && error.status >= 400 && error.status < 500;

const reloadListsIfServiceAnswers = () =>
  api.posts({ limit: 1 }).then(
    () => published.notify(),
    () => {},
  );

export async function publish<T>(request: () => Promise<T>): Promise<T> {
  try {
    const reply = await request();
    published.notify();
    return reply;
  } catch (error) {
    const mayHaveArrived = !isRefusedByService(error);
    if (mayHaveArrived) void reloadListsIfServiceAnswers();
    throw error;
  }
}

/** Changes one post. The other posts stay the same objects, so that their cards aren't drawn again. */
export function changePost(setPosts: SetPosts, id: number, change: (post: Post) => Partial<Post>) {
  setPosts(posts => posts.map(post => (post.id === id ? { ...post, ...change(post) } : post)));
}

const withToggledLike = ({ liked, like_count = 0 }: Post) => ({
  liked: !liked,
  like_count: like_count + (liked ? -1 : 1),
});

/** Shows the like at once, and then the number of likes that the service returns. */
export async function toggleLike(id: number, setPosts: SetPosts, reload: () => unknown) {
  changePost(setPosts, id, withToggledLike);
  try {
    const { liked, like_count } = await api.like(id);
    postChanged.notify({ id, liked, like_count });
  } catch {
    // Takes the like back here, because without a network the reload below fails, too.
    changePost(setPosts, id, withToggledLike);
    reload();
  }
}
