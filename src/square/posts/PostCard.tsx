/*
 * Draws one post in a list: who wrote it, its topic, its text and pictures, the quoted original of
 * a repost, and the buttons. A tap on the byline or the text opens the post, and so does the reply
 * button. Likes and reposts are handed to the list that owns the posts.
 */
import { memo } from 'react';
import { Card, Column, Tappable, Txt } from '#/core/controls';
import { router } from '#/core/navigation/router';
import type { Post } from '#/core/server/records';
import { screenRoute } from '#/core/site/sitePaths';
import { firstChars } from '#/core/text/firstChars';
import { joinWithDots } from '#/core/text/joinTexts';
import { timeAgo } from '#/core/time/time';
import { MediaGrid } from '#/square/posts/media/MediaGrid';
import { ActionBar } from './ActionBar';
import { AnchorChip } from './AnchorChip';
import { Byline, RepostLine } from './Byline';
import { authorRole, splitPostBody } from './post';
import { Quote } from './Quote';

/**
 * Needs no more than a `slug`, so it opens a post as well as the quoted original of a repost.
 */
export const openPost = ({ slug }: { slug: string }) => router.push(screenRoute('post', slug));

/** More characters than the eight visible lines can hold. Without this limit, a very long text would block the list. */
const MAX_TEXT_LENGTH = 2000;

type PostCardProps = { post: Post; onLike: (post: Post) => void; onRepost: (post: Post) => void };

function PostCardImpl({ post, onLike, onRepost }: PostCardProps) {
  const { title, repost_of, original } = post;
  const { text, attachments } = splitPostBody(post);
  // The time is that of the last reply, or of the post itself if nobody has replied.
  const about = joinWithDots(authorRole(post), timeAgo(post.last_reply_at || post.created_at));
  const open = () => openPost(post);
  return (
    <Card>
      {repost_of ? <RepostLine text={`${post.author_name} 转发了`} /> : null}
      <Tappable onPress={open}>
        <Byline author={post} about={about} size={42} />
      </Tappable>
      <AnchorChip post={post} />
      {title || text ? (
        <Tappable onPress={open}>
          <Column gap={2}>
            {title ? <Txt kind="strong">{title}</Txt> : null}
            {text ? <Txt lines={8}>{firstChars(text, MAX_TEXT_LENGTH)}</Txt> : null}
          </Column>
        </Tappable>
      ) : null}
      <MediaGrid compact items={attachments} />
      {repost_of && original ? (
        <Quote post={original} length={160} lines={4} onPress={() => openPost(original)} />
      ) : null}
      <ActionBar post={post} onReply={open} onRepost={() => onRepost(post)} onLike={() => onLike(post)} />
    </Card>
  );
}

/**
 * `memo` compares the props by identity. A changed post must therefore be a new object, or the
 * card keeps its old look, and handlers created anew in each render would make all cards draw
 * again.
 */
export const PostCard = memo(PostCardImpl);
