import { beforeEach, expect, test, vi } from 'vitest';
import type { NotificationContent } from '#/platform/notifications.types';
import type { Answer, SentRequest } from '#/platform/testing/http';

const shown: string[] = [];
vi.mock('#/platform/notifications', () => ({
  notifications: {
    permission: async () => ({ granted: true, canAsk: true }),
    show: async ({ title }: NotificationContent) => shown.push(title),
  },
}));

let { memory } = await import('#/platform/testing/storage');

/** A fresh run of the app on the same phone. */
async function start() {
  const stored = memory.texts;
  vi.resetModules();
  ({ memory } = await import('#/platform/testing/storage'));
  memory.texts = stored;
  const { network } = await import('#/platform/testing/http');
  network.answer = request => answer(request);
  return import('./noticeStore');
}

const published: { id: number; title: string }[] = [];
const publish = (...ids: number[]) => published.push(...ids.map(id => ({ id, title: `第${id}条` })));

function whatCameAfter({ url }: SentRequest): Answer {
  const since = Number(new URL(url, 'http://localhost').searchParams.get('since'));
  return { body: { items: published.filter(({ id }) => id > since) } };
}
let answer = whatCameAfter;

beforeEach(() => {
  memory.clear();
  shown.length = 0;
  published.length = 0;
});

test('the first sync fills the list silently, later ones notify, also after a restart', async () => {
  publish(1, 2);
  const first = await start();
  expect(await first.syncNotices()).toBe(2);
  expect(shown).toEqual([]);
  publish(3);
  const second = await start();
  expect(await second.syncNotices()).toBe(1);
  expect(shown).toEqual(['第3条']);
  expect(second.noticeState.get().items.map(({ id }) => id)).toEqual([3, 2, 1]);
});

test('overlapping syncs take each notice in once', async () => {
  const { syncNotices, noticeState } = await start();
  await syncNotices();
  publish(1);
  const runs = [syncNotices(), syncNotices()];
  publish(2);
  expect(await Promise.all(runs)).toEqual([2, 0]);
  expect(shown).toEqual(['第2条', '第1条']);
  expect(noticeState.get().items).toHaveLength(2);
});

test('a failed sync changes nothing and does not hold up the next', async () => {
  const { syncNotices } = await start();
  answer = () => ({ status: 503 });
  await expect(syncNotices()).rejects.toThrow('notices 503');
  expect(memory.texts.size).toBe(0);
  answer = whatCameAfter;
  publish(1);
  expect(await syncNotices()).toBe(1);
});

test('reading marks what is there, also when notices come in at the same time', async () => {
  publish(1);
  const { syncNotices, markNoticesRead, noticeState } = await start();
  await syncNotices();
  publish(2);
  const sync = syncNotices();
  expect(await markNoticesRead()).toBe(0);
  await sync;
  expect(noticeState.get()).toMatchObject({ readId: 1, latestId: 2 });
});
