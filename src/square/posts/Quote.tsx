/*
 * Draws a post inside another card or the repost form, in a box of a different colour.
 */
import { Card, Line, Txt } from '#/core/controls';
import type { QuotedPost } from '#/core/server/records';
import { useTheme } from '#/core/theme/theme';
import { AuthorAvatar } from './Byline';
import { preview } from './postText';

/** The text is cut after `length` characters or `lines` lines. */
type QuoteProps = { post: QuotedPost; length: number; lines: number; onPress?: () => void };

export function Quote({ post, length, lines, onPress }: QuoteProps) {
  const box = { backgroundColor: useTheme().bgAlt, paddingVertical: 10 };
  // This case comes first and ignores `onPress`, so a deleted post shows none of its content and
  // can't be opened from here.
  if (post.deleted) {
    return (
      <Card style={box}>
        <Txt kind="caption">原帖已删除</Txt>
      </Card>
    );
  }
  // If the preview of the text comes out empty, the word for a picture stands in its place.
  return (
    <Card gap={4} style={box} onPress={onPress}>
      <Line gap={6}>
        <AuthorAvatar author={post} size={18} />
        <Txt kind="caption" lines={1} grow>
          <Txt kind="label">{post.author_name}</Txt>
          {post.author_title ? `  ${post.author_title}` : ''}
        </Txt>
      </Line>
      {post.title ? <Txt kind="strong">{post.title}</Txt> : null}
      <Txt kind="detail" lines={lines}>
        {preview(post.content_md, length) || '［图片］'}
      </Txt>
    </Card>
  );
}
