/*
 * Offers the requests of the app to the service as one object of functions. Most go through
 * `callApi`, which sends the request, insists on a record as the reply and gives it to a reader
 * that produces typed data. Explanatory documents come as Markdown text and take their own path
 * through `fetchMarkdown`. Failures found here are thrown as `ApiError`, with status 0 if the
 * reply does not seem to come from the service.
 */
import { asFlag, asNumber, asText, fieldsOf, isRecord, listOf, type Reader, recordOf } from '#/core/state/json';
import { scrub } from '#/core/text/scrubber';
import { encodeUrlPart } from '#/core/text/wellFormed';
import {
  type Doctor,
  type NewPost,
  type NewReply,
  type PostFilter,
  readDoctor,
  readPost,
  readPostReply,
  readSearchResult,
} from './records';
import { ApiError, fetchReply, isNetworkSignInPage, OFFLINE_TEXT, type RequestOptions, request } from './request';

/** The error message for a new post or reply that gets no answer. Sending it again could publish it twice. */
const MAY_HAVE_ARRIVED = '没有收到服务器回应，可能已经发出。请先到「我的帖子」或本帖里看看，没有的话再发一次。';

/**
 * Leaves out whatever has no effect, including the type "all" and an offset of 0. For example, {
 * mine: true, type: 'all', offset: 0, limit: 20 } gives "/api/posts?mine=1&limit=20".
 */
function postsPath(filter: PostFilter): string {
  const { mine, type, anchorType, anchorKey, offset, limit } = filter;
  const query = new URLSearchParams();
  if (mine) query.set('mine', '1');
  if (type && type !== 'all') query.set('type', type);
  if (anchorType) query.set('anchorType', anchorType);
  if (anchorKey) query.set('anchorKey', anchorKey);
  if (offset) query.set('offset', String(offset));
  if (limit) query.set('limit', String(limit));
  const text = query.toString();
  return text ? `/api/posts?${text}` : '/api/posts';
}

/**
 * Only `id` is encoded, because `action` is a fixed word in each call below: 12 and "like" give
 * "/api/posts/12/like".
 */
function postPath(id: number | string, action: string): string {
  return `/api/posts/${encodeUrlPart(id)}/${action}`;
}

/** Fails if the reply is not a record, because such a reply cannot come from the service. */
async function callApi<T>(path: string, read: Reader<T>, options?: RequestOptions): Promise<T> {
  const reply = await request(path, options);
  if (!isRecord(reply)) throw new ApiError(OFFLINE_TEXT, 0);
  return read(reply);
}

async function fetchMarkdown(path: string): Promise<string> {
  const offlineText = '说明暂不可用，请检查连接后重试';
  const reply = await fetchReply(path, { offlineText });
  if (!reply.ok) throw new ApiError('暂无说明文档', reply.status);
  const text = reply.text();
  // A network's sign-in page can arrive with a successful status. Without this check, its HTML
  // would be shown as the document.
  if (isNetworkSignInPage(text)) throw new ApiError(offlineText, 0);
  return text;
}

const readSession: Reader<{ doctor?: Doctor | null }> = fieldsOf({ doctor: readDoctor });

export const api = {
  me: () => callApi('/api/doctor/me', readSession),
  login: (phone: string, password: string) => callApi('/api/doctor/login', readSession, { json: { phone, password } }),
  logout: () => request('/api/doctor/logout', { method: 'POST' }),

  posts: (filter: PostFilter = {}) => callApi(postsPath(filter), fieldsOf({ items: listOf(readPost) })),
  post: (slug: string) => callApi(`/api/posts/by-slug?slug=${encodeUrlPart(slug)}`, fieldsOf({ post: readPost })),
  replies: (id: number | string) => callApi(postPath(id, 'replies'), fieldsOf({ items: listOf(readPostReply) })),
  // Calls `request` directly, so the reply comes back without the record check and without a
  // reader. The same holds for `repost` and `logout`.
  reply: (id: number | string, body: NewReply) =>
    request(postPath(id, 'replies'), { json: body, offlineText: MAY_HAVE_ARRIVED }),
  createPost: (body: NewPost) =>
    callApi('/api/posts', fieldsOf({ slug: asText }), { json: body, offlineText: MAY_HAVE_ARRIVED }),
  // There is no body here, so the method must be named. Calls that pass `json` leave the method to
  // `request`.
  like: (id: number | string) =>
    callApi(postPath(id, 'like'), fieldsOf({ liked: asFlag, like_count: asNumber }), { method: 'POST' }),
  repost: (id: number | string, content: string, isAnon: boolean) =>
    request(postPath(id, 'repost'), { json: { content, isAnon }, offlineText: MAY_HAVE_ARRIVED }),
  uploadStatus: () => callApi('/api/square/upload-status', fieldsOf({ enabled: asFlag })),

  hot: () => callApi('/api/search/hot', fieldsOf({ keywords: listOf(recordOf({ keyword: asText }, ['keyword'])) })),
  // `scrub` runs before the encoding, so that it sees the words as they were typed and not their
  // URL form.
  search: (q: string) =>
    callApi(`/api/search?q=${encodeUrlPart(scrub(q))}`, fieldsOf({ results: listOf(readSearchResult) })),
  toolMd: (key: string) => fetchMarkdown(`/api/tool-md/${encodeUrlPart(key)}`),
  sceneMd: (key: string) => fetchMarkdown(`/api/scene-md/${encodeUrlPart(key)}`),
};
