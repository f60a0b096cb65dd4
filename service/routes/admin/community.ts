/*
 * Lets the staff search and moderate the posts and replies of the community, and read the feedback
 * messages. The list route filters the shared store and turns one page of it into rows, while the
 * PATCH route finds a single record by `type` and `id` and changes its fields in place. Deleting
 * only sets a status, and deleted records are then left out of both the lists and the lookups.
 */
import { preview } from '#/square/posts/postText';
import { posts, replies, repliesOf } from '../../community/store';
import type { StoredPost, StoredReply, Writing } from '../../community/types';
import { feedbackMessages } from '../../feedback';
import { json } from '../../replies';
import type { Routes } from '../../types';
import { type Body, byAction, findById, matchesSearch, onRecord, pageOf, setFields } from './calls';

const PAGE_SIZE = 30;

const exists = ({ status }: Writing) => status !== 'deleted';

const rowOf = ({ id, anon, author, at, status }: Writing) => ({
  id,
  status,
  is_anon: Number(anon),
  author_name: author.name,
  created_at: new Date(at).toISOString(),
});

const topicRow = (post: StoredPost) => ({
  ...rowOf(post),
  title: post.title,
  excerpt: preview(post.text),
  author_phone: post.author.phone,
  reply_count: repliesOf(post).length,
  like_count: post.likes.size,
  locked: post.locked,
});

const commentRow = (reply: StoredReply) => ({
  ...rowOf(reply),
  content: reply.text,
  post_title: reply.post.title,
  post_slug: reply.post.slug,
});

function list(query: URLSearchParams) {
  const status = query.get('status') ?? 'all';
  // `locked` is not a stored status but a separate flag, so it is tested first. `all` still leaves
  // out deleted records, because `isWanted` checks `exists` before this.
  const hasStatus = (writing: Writing, locked: boolean) =>
    status === 'locked' ? locked : status === 'all' || status === writing.status;
  const isWanted = (writing: Writing, title: string, locked = false) =>
    exists(writing) && hasStatus(writing, locked) && matchesSearch(query, title, writing.text, writing.author.name);
  if (query.get('tab') === 'comments') {
    // A reply also disappears from the list when its post is deleted. Replies pass no `locked`
    // value, so the status `locked` finds none of them.
    const found = replies.filter(reply => exists(reply.post) && isWanted(reply, reply.post.title));
    return pageOf(found.reverse(), query, PAGE_SIZE, commentRow);
  }
  // `filter` has already made a copy, so `reverse` puts the last stored post first without
  // touching the store.
  return pageOf(posts.filter(post => isWanted(post, post.title, post.locked)).reverse(), query, PAGE_SIZE, topicRow);
}

/**
 * Looks only among posts that are not deleted, so `unhide` can't bring back a deleted one: it gets
 * a 404.
 */
const findTopic = ({ type, id }: Body) => (type === 'topic' ? findById(posts.filter(exists), id) : undefined);
const findComment = ({ type, id }: Body) => (type === 'comment' ? findById(replies.filter(exists), id) : undefined);

/**
 * Locking works on topics only, so a lock request for a comment gets a 404.
 */
export const communityAdminRoutes: Routes = {
  'GET /api/admin/square': (_request, { url }) => json(list(url.searchParams)),

  'PATCH /api/admin/square': byAction({
    ...onRecord<Writing>(body => findTopic(body) ?? findComment(body), {
      hide: setFields({ status: 'hidden' }),
      unhide: setFields({ status: 'published' }),
      delete: setFields({ status: 'deleted' }),
    }),
    ...onRecord(findTopic, { lock: setFields({ locked: true }), unlock: setFields({ locked: false }) }),
  }),

  'GET /api/admin/labs-feedback': () =>
    json({ items: feedbackMessages.map((report, place) => ({ id: feedbackMessages.length - place, ...report })) }),
};
