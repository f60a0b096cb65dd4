import { API_BASE } from '#/core/site/addresses';
import { http } from '#/platform/http';
import type { Doctor, NewPost, NewReply, Post, PostFilter, PostReply, SearchResult } from './records';
import { ApiError, request } from './request';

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

function postPath(id: number | string, action: string): string {
  return `/api/posts/${encodeURIComponent(id)}/${action}`;
}

function post<T>(path: string, body: unknown): Promise<T | null> {
  return request<T>(path, { method: 'POST', body: JSON.stringify(body) });
}

async function markdown(path: string): Promise<string> {
  const response = await http.fetch(API_BASE + path);
  if (!response.ok) throw new ApiError('暂无说明文档', response.status);
  return response.text();
}

/** A sign-in waits for the calls before and after it, so these must come to an end. */
const timeout = { ms: 20_000, until: 'body' } as const;

export const api = {
  me: () => request<{ doctor?: Doctor | null }>('/api/doctor/me', { timeout }),
  login: (phone: string, password: string) =>
    post<{ doctor?: Doctor | null }>('/api/doctor/login', { phone, password }),
  logout: () => request('/api/doctor/logout', { method: 'POST', timeout }),

  posts: (filter: PostFilter = {}) => request<{ items?: Post[] }>(postsPath(filter)),
  post: (slug: string) => request<{ post?: Post | null }>(`/api/posts/by-slug?slug=${encodeURIComponent(slug)}`),
  replies: (id: number | string) => request<{ items?: PostReply[] }>(postPath(id, 'replies')),
  reply: (id: number | string, body: NewReply) => post(postPath(id, 'replies'), body),
  createPost: (body: NewPost) => post<Post>('/api/posts', body),
  like: (id: number | string) =>
    request<{ liked: boolean; like_count: number }>(postPath(id, 'like'), { method: 'POST' }),
  repost: (id: number | string, content: string, isAnon: boolean) => post(postPath(id, 'repost'), { content, isAnon }),
  uploadStatus: () => request<{ enabled?: boolean }>('/api/square/upload-status'),

  hot: () => request<{ keywords?: { keyword: string }[] }>('/api/search/hot'),
  search: (q: string) => request<{ results?: SearchResult[] }>(`/api/search?q=${encodeURIComponent(q)}`),
  toolMd: (key: string) => markdown(`/api/tool-md/${encodeURIComponent(key)}`),
  sceneMd: (key: string) => markdown(`/api/scene-md/${encodeURIComponent(key)}`),
};
