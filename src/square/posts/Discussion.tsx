/*
 * Shows a short list of posts about one item inside a larger page. The item's type and key select
 * the posts through `usePosts`, and the whole anchor, with its title, goes to the form when a
 * doctor starts a new post.
 */
import { useAuth } from '#/core/auth/AuthProvider';
import { Button, Card, Loading, Section, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import type { PostAnchor } from './anchors';
import { PostCard } from './PostCard';
import { RepostSheet } from './RepostSheet';
import { requireLogin } from './usePostActions';
import { usePosts } from './usePosts';

const LOADED_POSTS = 12;
/**
 * At most 5 of up to 12 loaded posts are drawn.
 */
const SHOWN_POSTS = 5;

/** Shows posts about a calculator, a pathway or a bedside workflow. A new post starts with the text `prefill`. */
export function Discussion({ prefill, ...anchor }: PostAnchor & { prefill?: string }) {
  const { doctor } = useAuth();
  const { anchorType, anchorKey } = anchor;
  const { posts, error, loading, like, repost, repostTarget, closeRepost } = usePosts({
    anchorType,
    anchorKey,
    limit: LOADED_POSTS,
  });

  // Without a `prefill`, the spread adds no `body` to the route at all.
  function compose() {
    if (requireLogin(doctor))
      router.push({ pathname: '/compose', params: { ...anchor, ...(prefill && { body: prefill }) } });
  }

  // The order of the cases matters: loading comes first, then an error, which takes the place of
  // posts too, then the empty list with its own button.
  return (
    <Section title="同行讨论" sub="切点争议、本院经验、误用提醒" action="发起讨论" onAction={compose}>
      {loading ? (
        <Card>
          <Loading />
        </Card>
      ) : error || posts.length === 0 ? (
        <Card gap={12} style={{ alignItems: 'center' }}>
          <Txt kind="caption" center>
            {error || '还没有同行讨论这个工具。第一个分享你的使用经验吧。'}
          </Txt>
          {error ? null : <Button small kind="soft" icon="chatbubble-outline" label="发起讨论" onPress={compose} />}
        </Card>
      ) : (
        posts.slice(0, SHOWN_POSTS).map(post => <PostCard key={post.id} post={post} onLike={like} onRepost={repost} />)
      )}
      <RepostSheet target={repostTarget} onClose={closeRepost} />
    </Section>
  );
}
