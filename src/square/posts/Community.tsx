/*
 * Shows the community's posts as a paged list with category tabs, a button for a new post and the
 * form for reposts. The chosen category selects what `usePaged` loads, and `usePostActions` works
 * on that same list through its `update` and `refresh`. A like or repost on a card therefore goes
 * to the hook, and the hook's `repostTarget` opens the form.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAuth } from '#/core/auth/AuthProvider';
import { Card, Empty, GUTTER, Icon, Line, PagedList, TabStrip, Tappable, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import { api } from '#/core/server/api';
import type { Post } from '#/core/server/records';
import { usePaged } from '#/core/state/usePaged';
import { radius, useTheme } from '#/core/theme/theme';
import { PostCard } from './PostCard';
import { RepostSheet } from './RepostSheet';
import { requireLogin, usePostActions } from './usePostActions';

/**
 * The keys are sent to the server as the `type` of the posts to load. Except for 'all', they are
 * also passed to the form for a new post as `cat`.
 */
const CATEGORIES = [
  { key: 'all', label: '全部' },
  { key: 'share', label: '病例·影像' },
  { key: 'research', label: '科研' },
  { key: 'tool', label: '工具讨论' },
  { key: 'guideline', label: '指南' },
  { key: 'pathway', label: '路径' },
  { key: 'scene', label: '场景' },
  { key: 'vent', label: '吐槽' },
];

const PAGE_SIZE = 30;
/**
 * Half of this size is also the height of the list's footer: 27 points of extra room, so that the
 * last post can scroll further up from under the button.
 */
const BUTTON_SIZE = 54;

/** The community's posts by category. Draws nothing while `shown` is false, but keeps the loaded posts. */
export function Community({ shown }: { shown: boolean }) {
  // The banner for guests waits for `checked`, so a missing `doctor` alone doesn't show it.
  const { doctor, checked } = useAuth();
  const { primary } = useTheme();
  // The taps are counted because each one scrolls the list to its top, even a tap on the chosen category.
  const [{ category, taps }, setChoice] = useState({ category: 'all', taps: 0 });
  const paged = usePaged<Post>(category, {
    keyOf: post => post.id,
    async load({ offset }) {
      const { items } = await api.posts({ type: category, offset, limit: PAGE_SIZE });
      // A full page of 30 sets `more` even if no post follows it. A page of 29, or an empty one,
      // ends the list.
      return { items, more: items.length >= PAGE_SIZE };
    },
  });
  const { like, repost, repostTarget, closeRepost } = usePostActions(paged.update, paged.refresh);

  // 'all' is a filter and not a category of a post, so it is left out of the route. From the
  // 'research' tab, the form gets `cat: 'research'`.
  function compose() {
    if (requireLogin(doctor))
      router.push({ pathname: '/compose', params: category === 'all' ? {} : { cat: category } });
  }

  // This return must stay below the hooks: React needs the same hooks in every render, and their
  // state is what keeps the posts while nothing is drawn.
  if (!shown) return null;
  return (
    <>
      <TabStrip options={CATEGORIES} value={category} onChange={key => setChoice({ category: key, taps: taps + 1 })} />
      <PagedList
        paged={paged}
        filter={String(taps)}
        renderItem={post => <PostCard post={post} onLike={like} onRepost={repost} />}
        header={checked && !doctor ? <GuestBanner /> : null}
        empty={
          <Empty
            icon="chatbubbles-outline"
            title="这个分类还没有帖子"
            sub={doctor ? '来发第一条：病例、读片求助、科研方法都行。' : '登录后即可发起讨论。'}
            action="发帖"
            onAction={compose}
          />
        }
        endText="— 到底了 —"
        footer={<View style={styles.roomForButton} />}
      />
      <Tappable label="发帖" onPress={compose} style={[styles.compose, { backgroundColor: primary }]}>
        <Icon name="add" size={28} color="onPrimary" />
      </Tappable>
      <RepostSheet target={repostTarget} onClose={closeRepost} />
    </>
  );
}

function GuestBanner() {
  return (
    <Card style={{ backgroundColor: useTheme().primaryPale }} onPress={() => router.push('/login')}>
      <Line>
        <Icon name="shield-checkmark-outline" color="primary" />
        <Txt kind="caption" grow>
          {'认证医生闭门交流。游客可浏览，发帖、点赞、回复请先登录。'}
        </Txt>
        <Txt kind="label" color="primaryInk">
          登录
        </Txt>
      </Line>
    </Card>
  );
}

const styles = StyleSheet.create({
  roomForButton: { height: BUTTON_SIZE / 2 },
  compose: {
    position: 'absolute',
    right: GUTTER,
    bottom: GUTTER,
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    boxShadow: '0 2px 8px rgba(0,0,0,0.25)',
  },
});
