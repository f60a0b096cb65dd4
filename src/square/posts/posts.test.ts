/*
 * Checks the rules for posts against a fake network whose answer each test can replace. The tests
 * go through the real calls, such as toggleLike, publish and loadThread, and then look at what a
 * screen would see: the list of posts, the fields of a thread, or the calls that the listeners of
 * postChanged and published receive. These listeners are shared by the whole module, so a test
 * that adds one removes it again at its end.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { api } from '#/core/server/api';
import type { Post } from '#/core/server/records';
import { network } from '#/platform/testing/http';
import { videoHeight } from '#/square/posts/media/medium';
import { loadReplies, loadThread } from '#/square/posts/thread/loadThread';
import { isAnonymous, quotedPostOf } from './post';
import { postChanged, publish, published, type SetPosts, toggleLike } from './postChanges';

// Without this, an answer set by one test would serve the next one. The first like below relies on
// the answer that the reset leaves, with which sending fails.
beforeEach(() => network.reset());

/**
 * Optional fields such as is_anon and reply_count stay unset unless a test passes them, and passed
 * fields win because they are spread last.
 */
const post = (id: number, fields: Partial<Post> = {}): Post => ({
  id,
  slug: `p${id}`,
  content_md: '',
  author_name: '林',
  created_at: '',
  ...fields,
});

test("a post is anonymous if its field is_anon is the number 1 or the text '1'", () => {
  expect([1, '1', 0, '0', 'x', undefined].map(is_anon => isAnonymous({ is_anon }))).toEqual([
    true,
    true,
    false,
    false,
    false,
    false,
  ]);
});

test('reposting a repost quotes the original post, unless the original was deleted', () => {
  expect(quotedPostOf(post(1))?.id).toBe(1);
  // A repost leads to the post inside it, here 1 and not 2, so reposts don't nest. Without a
  // usable original the result is undefined, and usePostActions then opens no repost sheet.
  expect(quotedPostOf(post(2, { repost_of: 1, original: post(1) }))?.id).toBe(1);
  expect(quotedPostOf(post(2, { repost_of: 1, original: { ...post(1), deleted: true } }))).toBeUndefined();
  expect(quotedPostOf(post(2, { repost_of: 1 }))).toBeUndefined();
});

test('a like shows at once, and disappears again if it could not be sent', async () => {
  const other = post(2);
  let posts: readonly Post[] = [post(1), other];
  const setPosts: SetPosts = change => {
    posts = change(posts);
  };
  const [reload, heard] = [vi.fn(), vi.fn()];
  const stop = postChanged.add(heard);

  const failing = toggleLike(1, setPosts, reload);
  // Looks before awaiting, because the like has to be in the list while the request is still
  // running.
  expect(posts[0]).toMatchObject({ liked: true, like_count: 1 });
  await failing;
  expect(posts[0]).toMatchObject({ liked: false, like_count: 0 });
  // Compares by identity: a change to post 1 must hand back the very same object for post 2.
  expect(posts[1]).toBe(other);

  network.answer = () => ({ body: { id: 77, liked: true, like_count: 9 } });
  await toggleLike(1, setPosts, reload);
  // The answer carries the id 77, but listeners must hear of post 1, the one that was liked. The
  // single call also shows that the failed like announced nothing.
  expect(heard.mock.calls).toEqual([[{ id: 1, liked: true, like_count: 9 }]]);
  expect(reload).toHaveBeenCalledOnce();
  stop();
});

test.each([
  ['yes if the repost arrived', 200, 200, 1],
  ['yes if only the answer was lost', 504, 200, 1],
  ['no if the service is still down', 504, 504, 0],
  ['no if the service refused the repost', 403, 200, 0],
])('after the doctor reposts a post, the app reloads its lists of posts: %s', async (_, status, next, times) => {
  const heard = vi.fn();
  const stop = published.add(heard);
  // The repost itself gets the first status and any request that isn't a POST gets the second. So
  // 504 followed by 200 counts as arrived, while 403 stays a refusal although the next request
  // would succeed.
  network.answer = ({ method }) => ({ status: method === 'POST' ? status : next, body: {} });
  await publish(() => api.repost(1, '', false)).catch(() => {});
  // Lets work finish that publish may have left running, so that a late notification is counted
  // too.
  await new Promise(resolve => setTimeout(resolve));
  expect(heard).toHaveBeenCalledTimes(times);
  stop();
});

test('if the replies to a post fail to load, the app does not say that there are none', async () => {
  const answer = (found: Post | null) => {
    network.answer = ({ url }) => (url.includes('by-slug') ? { body: { post: found } } : { status: 500 });
    return loadThread('p1');
  };
  // With a reply_count of 3 the failure has to stay visible as null. Without a count, loadThread
  // takes the failed list for an empty one.
  expect((await answer(post(1, { reply_count: 3 }))).replies).toBeNull();
  expect((await answer(post(1))).replies).toEqual([]);
  await expect(answer(null)).rejects.toThrow('帖子不存在或已删除');
});

test.each([
  ["yes for the doctor's own anonymous post", 1, { body: { items: [post(1)] } }, true],
  ["no for the doctor's own post with a name", 0, { body: { items: [post(1)] } }, false],
  ["no for another doctor's anonymous post", 1, { body: { items: [post(2)] } }, false],
  ['yes if the author of an anonymous post is unknown', 1, { status: 500 }, true],
])(
  'the author of an anonymous post also replies to the post anonymously by default: %s',
  async (_, is_anon, ownPosts, hidesReader) => {
    network.answer = ({ url }) => {
      if (url.includes('mine=1')) return ownPosts;
      return { body: url.includes('by-slug') ? { post: post(1, { is_anon }) } : { items: [] } };
    };
    expect(await loadThread('p1')).toMatchObject({ hidesReader });
  },
);

test("a new reply to a post doesn't disappear when an older list of replies arrives late", async () => {
  const answers: ((answer: { body: unknown }) => void)[] = [];
  network.answer = () => new Promise(resolve => answers.push(resolve));
  const readings = [loadReplies(1), loadReplies(1)];
  await vi.waitFor(() => expect(answers).toHaveLength(2));
  // Answers the newer request first. When the older one then brings an empty list, loadReplies
  // sees that it is no longer the latest and passes on the newer promise, so both readings end
  // with reply 5.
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
])(
  'a video fits into the screen, even an upright one: %i wide in a window %i high',
  (width, windowHeight, size, height) => {
    // Without a known size, 320 wide gives 320 × 9 / 16 = 180. At full width the upright video
    // would be about 569 high, but is held to 240. A size of 0 × 0 must still give a usable
    // height.
    expect(videoHeight(width, windowHeight, size)).toBe(height);
  },
);
