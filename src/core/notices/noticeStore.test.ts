/*
 * Tests the notice store against a simulated service, with in-memory storage and a mocked
 * notification module that records the titles shown. `publish` adds notices to the service, and
 * `answerWithNewNotices` returns those above the `since` in the request. `startApp` loads the
 * store's modules afresh while keeping the stored texts, so a test can play through several starts
 * of the app.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { NotificationContent } from '#/platform/notifications.types';
import type { Answer, SentRequest } from '#/platform/testing/http';

const shownNotifications: string[] = [];
vi.mock('#/platform/notifications', () => ({
  notifications: {
    permission: async () => ({ granted: true, canAsk: true }),
    show: async ({ title }: NotificationContent) => shownNotifications.push(title),
  },
}));

let { memory } = await import('#/platform/testing/storage');

/** Starts the app again on the same phone. */
async function startApp() {
  // Taken before the reset, because the storage module imported afterwards is a new instance with
  // its own memory.
  const stored = memory.texts;
  vi.resetModules();
  ({ memory } = await import('#/platform/testing/storage'));
  memory.texts = stored;
  const { network } = await import('#/platform/testing/http');
  // Looks up `answer` at each request, so a test can swap it while the app is running.
  network.answer = request => answer(request);
  return import('./noticeStore');
}

const published: { id: number; title: string }[] = [];
const publish = (...ids: number[]) => published.push(...ids.map(id => ({ id, title: `第${id}条` })));

function answerWithNewNotices({ url }: SentRequest): Answer {
  const since = Number(new URL(url, 'http://localhost').searchParams.get('since'));
  return { body: { items: published.filter(({ id }) => id > since) } };
}
let answer = answerWithNewNotices;

beforeEach(() => {
  memory.clear();
  shownNotifications.length = 0;
  published.length = 0;
});

test('the phone shows a notification for each new notice, but not for those that it loads at the very first start', async () => {
  publish(1, 2);
  const first = await startApp();
  // The first sync counts both notices as new, yet shows no notification because the state was not
  // synced before.
  expect(await first.syncNotices()).toBe(2);
  expect(shownNotifications).toEqual([]);
  publish(3);
  const second = await startApp();
  expect(await second.syncNotices()).toBe(1);
  expect(shownNotifications).toEqual(['第3条']);
  expect(second.noticeState.get().items.map(({ id }) => id)).toEqual([3, 2, 1]);
});

test('a new notice is announced only once, even if the notices are loaded twice at the same time', async () => {
  const { syncNotices, noticeState } = await startApp();
  await syncNotices();
  publish(1);
  // Runs are queued and send their requests later, so the first one already finds notice 2 and
  // returns both. The second then asks for notices after 2 and gets none.
  const runs = [syncNotices(), syncNotices()];
  publish(2);
  expect(await Promise.all(runs)).toEqual([2, 0]);
  expect(shownNotifications).toEqual(['第2条', '第1条']);
  expect(noticeState.get().items).toHaveLength(2);
});

test('notices can be loaded again after a failure', async () => {
  const { syncNotices } = await startApp();
  answer = () => ({ status: 503 });
  await expect(syncNotices()).rejects.toThrow('notices 503');
  expect(memory.texts.size).toBe(0);
  // `beforeEach` does not reset `answer`, so the failing one must be replaced here.
  answer = answerWithNewNotices;
  publish(1);
  expect(await syncNotices()).toBe(1);
});

test('a notice that arrives after the doctor has opened the list stays unread', async () => {
  publish(1);
  const { syncNotices, markNoticesRead, noticeState } = await startApp();
  await syncNotices();
  publish(2);
  const sync = syncNotices();
  // Returns 0, the mark from before, and raises readId to 1. The sync then merges notice 2 into
  // that latest state, so readId stays 1.
  expect(await markNoticesRead()).toBe(0);
  await sync;
  expect(noticeState.get()).toMatchObject({ readId: 1, latestId: 2 });
});
