import type { Post, PostReply, QuotedPost } from '#/core/server/records';
import { siteUrl } from '#/core/site/addresses';
import { joinWithDots } from '#/core/text/joinTexts';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { hourAndMinute, localDate, parseDate } from '#/core/time/time';
import { parseAttachments, preview, splitBody } from './postText';
import { squareHref } from './squarePaths';

export type Author = Pick<
  PostReply,
  'author_name' | 'author_avatar' | 'author_title' | 'author_department' | 'is_anon'
>;

export const isAnonymous = ({ is_anon }: Pick<Author, 'is_anon'>) => Boolean(Number(is_anon));

export const authorRole = (author: Author) => joinWithDots(author.author_title, author.author_department);

export const splitPostBody = (post: Post) => splitBody(post.content_md, parseAttachments(post.attachments_json));

/** Returns the post to quote in a repost. For a repost this is its original post, or undefined if that was deleted. */
export function quotedPostOf(post: Post): QuotedPost | undefined {
  const quoted = post.repost_of ? post.original : post;
  return quoted && !('deleted' in quoted && quoted.deleted) ? quoted : undefined;
}

export function shareMessage({ title, content_md, slug }: Post): string {
  return `${title || preview(content_md, 60)}\n${siteUrl(squareHref(encodeUrlPart(slug)))}`;
}

/** Returns the post's time and its number of views: "2024-05-01 16:30 · 12 次浏览". */
export function timeAndViews({ created_at, views = 0 }: Post): string {
  const time = parseDate(created_at);
  const dayAndTime = time && !Number.isNaN(time.getTime()) ? `${localDate(time)} ${hourAndMinute(time)} · ` : '';
  return `${dayAndTime}${views} 次浏览`;
}
