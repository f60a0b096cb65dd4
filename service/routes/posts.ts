/*
 * Serves the community's posts and takes new posts, replies, likes and reposts. Stored records
 * hold the real author and links to other records, so they leave only through `postOf`, `replyOf`
 * and `quoteOf`, which hide anonymous authors and posts that are no longer public. Routes that act
 * on one post share the checks of `onPost`.
 */
import type { Post, PostReply, QuotedPost } from '#/core/server/records';
import { asText } from '#/core/state/json';
import { parseAttachments, preview } from '#/square/posts/postText';
import { media } from '../community/media';
import { addPost, addReply, isPublic, posts, repliesOf } from '../community/store';
import type { StoredPost, StoredReply, Writing } from '../community/types';
import { bodyOf, failure, json } from '../replies';
import type { Account, Handler, Routes } from '../types';

const SIGN_IN = '请先登录';
const MUTED = '你已被禁言，暂时不能发帖或留言';
const GONE = '帖子不存在或已删除';

/** Writes a time as the service's database does, in UTC and without a time zone. */
const databaseTime = (at: number) => new Date(at).toISOString().slice(0, 19).replace('T', ' ');

/**
 * Each name shown for a post or reply must come from here. An anonymous text gets a fixed name,
 * and the avatar, title and department are left out because they could reveal the author.
 */
function authorOf({ anon, author }: Writing) {
  if (anon) return { author_name: '匿名医生', is_anon: 1 };
  const { name, avatar_url, title, department } = author;
  return {
    author_name: name,
    author_avatar: avatar_url,
    author_title: title,
    author_department: department,
    is_anon: 0,
  };
}

function quoteOf(post: StoredPost): QuotedPost {
  const { id, slug, title, text } = post;
  // A repost outlives the post it quotes, so the quote shrinks to a stub without text or author.
  if (!isPublic(post)) return { id, slug, deleted: true, author_name: '', content_md: '' };
  return { ...authorOf(post), id, slug, title, content_md: text };
}

/**
 * Adds to `quoteOf` what only a full post shows. Counts are worked out anew for each reader's
 * request, and `liked` is false for a visitor without an account.
 */
function postOf(post: StoredPost, reader: Account | null): Post {
  const { anchor, quoted, likes } = post;
  const replies = repliesOf(post);
  const last = replies.at(-1);
  return {
    ...quoteOf(post),
    attachments_json: JSON.stringify(post.attachments),
    created_at: databaseTime(post.at),
    last_reply_at: last && databaseTime(last.at),
    anchor_type: anchor.type,
    anchor_key: anchor.key,
    anchor_title: anchor.title,
    repost_of: quoted?.id ?? null,
    original: quoted && quoteOf(quoted),
    reply_count: replies.length,
    repost_count: posts.filter(other => other.quoted === post && isPublic(other)).length,
    like_count: likes.size,
    liked: reader !== null && likes.has(reader.id),
    views: post.views,
  };
}

/**
 * Quotes the parent by name and a short excerpt, but only while the parent is public. An anonymous
 * parent appears under its fixed name here too.
 */
function replyOf(reply: StoredReply): PostReply {
  const { id, text, at, parent } = reply;
  return {
    ...authorOf(reply),
    id,
    content: text,
    created_at: databaseTime(at),
    ...(parent &&
      isPublic(parent) && { parent_author: authorOf(parent).author_name, parent_excerpt: preview(parent.text, 40) }),
  };
}

/**
 * Compares ids as text, since the id from the path is a string. A post that isn't public counts as
 * not found.
 */
const publicPost = (id: string | undefined) => posts.find(post => String(post.id) === id && isPublic(post));

/**
 * Takes the last reply as the newest, and the post's own time if there are no replies.
 */
const lastActivity = (post: StoredPost) => repliesOf(post).at(-1)?.at ?? post.at;

/** Makes a route in which a signed-in doctor does something with one post. */
const onPost =
  (change: (post: StoredPost, author: Account, body: Record<string, unknown>) => Response): Handler =>
  async (request, { params, account }) => {
    // The login is checked before the post, and the body is read only once both are there.
    if (!account) return failure(401, SIGN_IN);
    const post = publicPost(params.id);
    return post ? change(post, account, await bodyOf(request)) : failure(404, GONE);
  };

export const postRoutes: Routes = {
  'GET /api/posts': (_request, { url: { searchParams: query }, account }) => {
    // The mere presence of `mine` counts, whatever its value.
    const mine = query.has('mine');
    if (mine && !account) return failure(401, SIGN_IN);
    const matchesFilter = (name: string, value: string) => !query.has(name) || query.get(name) === value;
    const offset = Number(query.get('offset'));
    // Without a limit, a doctor's own posts come all at once and the general list stops at 30.
    const limit = Number(query.get('limit')) || (mine ? posts.length : 30);
    // Posts with the latest activity come first, so a reply lifts an old post; at equal times the
    // higher id wins. Sorting works on the filtered copy and leaves `posts` as it is.
    const found = posts
      .filter(post => isPublic(post) && (!mine || post.author.id === account?.id))
      .filter(
        ({ anchor: { type, key } }) =>
          matchesFilter('type', type) && matchesFilter('anchorType', type) && matchesFilter('anchorKey', key),
      )
      .sort((a, b) => lastActivity(b) - lastActivity(a) || b.id - a.id);
    return json({ items: found.slice(offset, offset + limit).map(post => postOf(post, account)) });
  },

  'GET /api/posts/by-slug': (_request, { url, account }) => {
    const post = posts.find(entry => entry.slug === url.searchParams.get('slug') && isPublic(entry));
    // An unknown slug is a normal reply with `post: null`, unlike the 404 of the routes that use
    // an id.
    if (!post) return json({ post: null });
    post.views++;
    return json({ post: postOf(post, account) });
  },

  'POST /api/posts': async (request, { account }) => {
    if (!account) return failure(401, SIGN_IN);
    if (account.muted) return failure(403, MUTED);
    const body = await bodyOf(request);
    const text = asText(body.contentMd).trim();
    const attachments = parseAttachments(body.attachments);
    if (!text) return failure(400, '内容不能为空');
    // Each attachment must name media the service still has, or the post would show files that
    // can't be loaded.
    if (attachments.some(({ key }) => !media.has(key))) return failure(400, '附件已失效，请重新上传');
    // Only a literal `true` makes the post anonymous. Without an anchor type the post counts as
    // `vent`.
    const post = addPost({
      author: account,
      anon: body.isAnon === true,
      title: asText(body.title),
      text,
      attachments,
      anchor: { type: asText(body.anchorType) || 'vent', key: asText(body.anchorKey), title: asText(body.anchorTitle) },
    });
    return json(postOf(post, account));
  },

  'GET /api/posts/:id/replies': (_request, { params }) => {
    const post = publicPost(params.id);
    return post ? json({ items: repliesOf(post).map(replyOf) }) : failure(404, GONE);
  },

  'POST /api/posts/:id/replies': onPost((post, author, { content, isAnon, parentId }) => {
    const text = asText(content).trim();
    if (author.muted) return failure(403, MUTED);
    if (post.locked) return failure(403, '这个话题已挂起，不能再留言');
    if (!text) return failure(400, '内容不能为空');
    // The parent is sought among this post's replies only. An id from elsewhere finds nothing, and
    // the reply then answers the post itself.
    const parent = repliesOf(post).find(({ id }) => id === parentId);
    return json(replyOf(addReply({ post, parent, author, anon: isAnon === true, text })));
  }),

  'POST /api/posts/:id/like': onPost(({ likes }, { id }) => {
    // `delete` returns whether the like was there, so one request either takes it back or adds it,
    // and an account can't count twice.
    if (!likes.delete(id)) likes.add(id);
    return json({ liked: likes.has(id), like_count: likes.size });
  }),

  'POST /api/posts/:id/repost': onPost((quoted, author, { content, isAnon }) => {
    if (author.muted) return failure(403, MUTED);
    // The repost takes over the anchor of the quoted post, so it appears under the same topic. Its
    // own text may be empty, which a new post's may not.
    const post = addPost({ author, anon: isAnon === true, text: asText(content), anchor: quoted.anchor, quoted });
    return json(postOf(post, author));
  }),
};
