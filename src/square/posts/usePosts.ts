import { api } from '#/core/server/api';
import type { Post, PostFilter } from '#/core/server/records';
import { useLoad } from '#/core/state/useLoad';
import { usePostActions } from './usePostActions';

/** A list of posts that one request gives whole, with its likes and reposts. */
export function usePosts(filter: PostFilter) {
  const { data, error, loading, reload, update } = useLoad<readonly Post[]>(
    JSON.stringify(filter),
    async () => (await api.posts(filter)).items,
  );
  return { posts: data ?? [], error, loading, reload, ...usePostActions(update, reload) };
}
