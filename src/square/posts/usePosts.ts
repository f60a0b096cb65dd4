import { api } from '#/core/server/api';
import type { Post, PostFilter } from '#/core/server/records';
import { useLoad } from '#/core/state/useLoad';
import { usePostActions } from './usePostActions';

/** Loads a short list of posts with one request, and handles its likes and reposts. */
export function usePosts(filter: PostFilter) {
  const { data, error, loading, reload, update } = useLoad<readonly Post[]>(
    JSON.stringify(filter),
    async () => (await api.posts(filter)).items,
  );
  return { posts: data ?? [], error, loading, reload, ...usePostActions(update, reload) };
}
