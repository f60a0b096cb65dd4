import { beforeEach, expect, test, vi } from 'vitest';
import { api } from '#/core/server/api';
import type { Post } from '#/core/server/records';
import { network } from '#/platform/testing/http';
import { videoHeight } from '#/square/posts/media/medium';
import { loadReplies, loadThread } from '#/square/posts/thread/loadThread';
import { isAnonymous, quotedPostOf } from './post';
import { postChanged, publish, published, type SetPosts, toggleLike } from './postChanges';

beforeEach(() => network.reset());

const post = (id: number, fields: Partial<Post> = {}): Post => ({
  id,
  slug: `p${id}`,
  content_md: '',
  author_name: '林',
  created_at: '',
  ...fields,
});

test('anonymity is read from a number or its text', () => {
  expect([1, '1', 0, '0', 'x', undefined].map(is_anon => isAnonymous({ is_anon }))).toEqual([
    true,
    true,
    false,
    false,
    false,
    false,
  ]);
});

test('a repost passes on what it quotes, unless that is gone', () => {
  expect(quotedPostOf(post(1))?.id).toBe(1);
  expect(quotedPostOf(post(2, { repost_of: 1, original: post(1) }))?.id).toBe(1);
  expect(quotedPostOf(post(2, { repost_of: 1, original: { ...post(1), deleted: true } }))).toBeUndefined();
  expect(quotedPostOf(post(2, { repost_of: 1 }))).toBeUndefined();
});

test('a like shows at once; the answer goes to every list, and a failure takes it back', async () => {
  const other = post(2);
  let posts: readonly Post[] = [post(1), other];
  const setPosts: SetPosts = change => {
    posts = change(posts);
  };
  const [reload, heard] = [vi.fn(), vi.fn()];
  const stop = postChanged.add(heard);

  const failing = toggleLike(1, setPosts, reload);
  expect(posts[0]).toMatchObject({ liked: true, like_count: 1 });
  await failing;
  expect(posts[0]).toMatchObject({ liked: false, like_count: 0 });
  expect(posts[1]).toBe(other);

  network.answer = () => ({ body: { id: 77, liked: true, like_count: 9 } });
  await toggleLike(1, setPosts, reload);
  expect(heard.mock.calls).toEqual([[{ id: 1, liked: true, like_count: 9 }]]);
  expect(reload).toHaveBeenCalledOnce();
  stop();
});

test.each([
  ['that went well', 200, 200, 1],
  ['that may have arrived', 504, 200, 1],
  ['that may have arrived, while the service is away', 504, 504, 0],
  ['that was refused', 403, 200, 0],
])('after a repost %s the open screens load again, if they can', async (_, status, next, times) => {
  const heard = vi.fn();
  const stop = published.add(heard);
  network.answer = ({ method }) => ({ status: method === 'POST' ? status : next, body: {} });
  await publish(() => api.repost(1, '', false)).catch(() => {});
  await new Promise(resolve => setTimeout(resolve));
  expect(heard).toHaveBeenCalledTimes(times);
  stop();
});

test('replies that could not be had are not reported as none', async () => {
  const answer = (found: Post | null) => {
    network.answer = ({ url }) => (url.includes('by-slug') ? { body: { post: found } } : { status: 500 });
    return loadThread('p1');
  };
  expect((await answer(post(1, { reply_count: 3 }))).replies).toBeNull();
  expect((await answer(post(1))).replies).toEqual([]);
  await expect(answer(null)).rejects.toThrow('帖子不存在或已删除');
});

test.each([
  ['the reader’s own anonymous post', 1, { body: { items: [post(1)] } }, true],
  ['the reader’s own post', 0, { body: { items: [post(1)] } }, false],
  ['somebody else’s anonymous post', 1, { body: { items: [post(2)] } }, false],
  ['an anonymous post that may be anybody’s', 1, { status: 500 }, true],
])('a reply could tell who wrote %s', async (_, is_anon, own, hidesReader) => {
  network.answer = ({ url }) => {
    if (url.includes('mine=1')) return own;
    return { body: url.includes('by-slug') ? { post: post(1, { is_anon }) } : { items: [] } };
  };
  expect(await loadThread('p1')).toMatchObject({ hidesReader });
});

test('a late, older answer hides no reply that has arrived', async () => {
  const answers: ((answer: { body: unknown }) => void)[] = [];
  network.answer = () => new Promise(resolve => answers.push(resolve));
  const readings = [loadReplies(1), loadReplies(1)];
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  answers[1]!({ body: { items: [{ id: 5, content: '到了' }] } });
  await readings[1];
  answers[0]!({ body: { items: [] } });
  expect(await Promise.all(readings)).toMatchObject([[{ id: 5 }], [{ id: 5 }]]);
});

test.each([
  [0, 844, undefined, 220],
  [320, 844, undefined, 180],
  [320, 844, { width: 1080, height: 1920 }, 240],
  [800, 400, { width: 0, height: 0 }, 168],
])('the box of a film %i wide in a window %i high', (width, windowHeight, track, height) => {
  expect(videoHeight(width, windowHeight, track)).toBe(height);
});
