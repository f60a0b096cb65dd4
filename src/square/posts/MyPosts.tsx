/*
 * Lists the signed-in doctor's own posts. `usePosts` supplies the posts with the handlers for
 * likes and reposts, and a repost opens the sheet below the list.
 */
import { Empty, ErrorState, List, Loading, Screen } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { PostCard } from './PostCard';
import { RepostSheet } from './RepostSheet';
import { usePosts } from './usePosts';

export function MyPosts() {
  const { posts, error, loading, reload, like, repost, repostTarget, closeRepost } = usePosts({ mine: true });
  // With posts on screen, a reload shows as `refreshing`. Without any, the `empty` slot shows the
  // loading state, then the error or the invitation to post.
  return (
    <Screen title="我的帖子">
      <List
        items={posts}
        keyOf={post => post.id}
        renderItem={post => <PostCard post={post} onLike={like} onRepost={repost} />}
        refreshing={loading && posts.length > 0}
        onRefresh={reload}
        empty={
          loading ? (
            <Loading />
          ) : error ? (
            <ErrorState message={error} onRetry={reload} />
          ) : (
            <Empty
              icon="create-outline"
              title="还没有发过帖"
              action="去发帖"
              onAction={() => router.push('/compose')}
            />
          )
        }
      />
      <RepostSheet target={repostTarget} onClose={closeRepost} />
    </Screen>
  );
}
