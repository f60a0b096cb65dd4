/*
 * Draws the row of buttons at the bottom of a post card. `ActionBar` turns the post's counts into
 * props for `Action`, which draws one icon with its number. Replies, reposts and likes go to the
 * parent's callbacks, while sharing is done here and a failed or cancelled share is ignored. The
 * bar keeps no copy of the counts, so a new like shows once the parent passes a changed post.
 */
import { StyleSheet } from 'react-native';
import { useAuth } from '#/core/auth/AuthProvider';
import { Icon, Line, Tappable, Txt } from '#/core/controls';
import type { Post } from '#/core/server/records';
import type { Glyph } from '#/core/theme/glyph';
import { haptics } from '#/platform/haptics';
import { share } from '#/platform/share';
import { shareMessage } from './post';

type ActionBarProps = { post: Post; onReply: () => void; onRepost: () => void; onLike: () => void };

export function ActionBar({ post, onReply, onRepost, onLike }: ActionBarProps) {
  const { doctor } = useAuth();
  // Ignores the like if the doctor has signed out since the post was loaded.
  const liked = Boolean(doctor && post.liked);
  function like() {
    haptics.selection();
    onLike();
  }
  return (
    <Line gap={0} style={styles.bar}>
      <Action icon="chatbubble-outline" label="回复" count={post.reply_count || ''} onPress={onReply} />
      <Action icon="repeat" label="转发" count={post.repost_count || ''} onPress={onRepost} />
      <Action
        icon={liked ? 'heart' : 'heart-outline'}
        label="点赞"
        count={post.like_count || ''}
        selected={liked}
        onPress={like}
      />
      <Action icon="eye-outline" count={post.views ?? 0} />
      <Action icon="share-outline" label="分享" onPress={() => share.text(shareMessage(post)).catch(() => {})} />
    </Line>
  );
}

type ActionProps = { icon: Glyph; count?: number | ''; label?: string; selected?: boolean; onPress?: () => void };

/**
 * The value of `count` also decides the layout. A count of zero arrives as '', which shows no
 * number but keeps the flexible width, so the icons stay in their places. Undefined gives the
 * narrow button at the right edge. Three likes make the label "点赞 3", no likes just "点赞".
 */
function Action({ icon, count, label, ...press }: ActionProps) {
  return (
    <Tappable
      {...press}
      label={label && (count ? `${label} ${count}` : label)}
      style={[styles.action, count === undefined ? styles.last : styles.counted]}
    >
      <Icon name={icon} color={press.selected ? 'like' : 'muted'} />
      {count === undefined ? null : <Txt kind="caption">{count}</Txt>}
    </Tappable>
  );
}

const styles = StyleSheet.create({
  // The buttons are high enough for a finger. The negative margins keep the card from growing with the buttons.
  bar: { marginTop: -4, marginBottom: -10 },
  action: { flexDirection: 'row', alignItems: 'center', gap: 5, minHeight: 44 },
  counted: { flex: 1 },
  last: { width: 40, justifyContent: 'flex-end' },
});
