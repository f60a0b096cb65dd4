import { preview } from '#/square/posts/postText';
import { posts, replies, repliesOf } from '../../community/store';
import type { StoredPost, StoredReply, Writing } from '../../community/types';
import { reports } from '../../feedback';
import { json } from '../../replies';
import type { Routes } from '../../types';
import { about, type Body, byAction, holds, pageOf, sets, withId } from './calls';

const PAGE_SIZE = 30;

const exists = ({ status }: Writing) => status !== 'deleted';

const rowOf = ({ id, anon, author, at, status }: Writing) => ({
  id,
  status,
  is_anon: Number(anon),
  author_name: author.name,
  created_at: new Date(at).toISOString(),
});

const topicOf = (post: StoredPost) => ({
  ...rowOf(post),
  title: post.title,
  excerpt: preview(post.text),
  author_phone: post.author.phone,
  reply_count: repliesOf(post).length,
  like_count: post.likes.size,
  locked: post.locked,
});

const commentOf = (reply: StoredReply) => ({
  ...rowOf(reply),
  content: reply.text,
  post_title: reply.post.title,
  post_slug: reply.post.slug,
});

function list(query: URLSearchParams) {
  const wanted = query.get('status') ?? 'all';
  const fits = (writing: Writing, title: string, locked = false) =>
    exists(writing) &&
    (wanted === 'locked' ? locked : wanted === 'all' || wanted === writing.status) &&
    holds(query, title, writing.text, writing.author.name);
  if (query.get('tab') === 'comments') {
    const found = replies.filter(reply => exists(reply.post) && fits(reply, reply.post.title));
    return pageOf(found.reverse(), query, PAGE_SIZE, commentOf);
  }
  return pageOf(posts.filter(post => fits(post, post.title, post.locked)).reverse(), query, PAGE_SIZE, topicOf);
}

const topicIn = ({ type, id }: Body) => (type === 'topic' ? withId(posts.filter(exists), id) : undefined);
const commentIn = ({ type, id }: Body) => (type === 'comment' ? withId(replies.filter(exists), id) : undefined);

export const communityAdminRoutes: Routes = {
  'GET /api/admin/square': (_request, { url }) => json(list(url.searchParams)),

  'PATCH /api/admin/square': byAction({
    ...about<Writing>(body => topicIn(body) ?? commentIn(body), {
      hide: sets({ status: 'hidden' }),
      unhide: sets({ status: 'published' }),
      delete: sets({ status: 'deleted' }),
    }),
    ...about(topicIn, { lock: sets({ locked: true }), unlock: sets({ locked: false }) }),
  }),

  'GET /api/admin/labs-feedback': () =>
    json({ items: reports.map((report, place) => ({ id: reports.length - place, ...report })) }),
};
