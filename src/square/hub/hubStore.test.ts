/*
 * Drives the store with simulated storage, a simulated network and a fake clock. A typical test
 * fills `memory` with `storeLibrary`, lets `serve` answer the page requests, opens a new store and
 * moves the clock, because older articles are fetched only six seconds after a refresh. It then
 * compares the visible state, the stored text or the requested pages. Storage and answers must be
 * set before `openHub`, which loads and refreshes at once.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AGENTS } from '#/core/agents/registry/registry';
import { network } from '#/platform/testing/http';
import { memory, storage } from '#/platform/testing/storage';
import { fetchHubPicks } from './hubRequests';
import { createHubStore } from './hubStore';
import { hubItem, idsOf } from './testing';

const MINUTE = 60_000;
const DAY = 86_400_000;

beforeEach(() => {
  vi.useFakeTimers({ now: Date.parse('2026-03-10T08:00:00Z') });
  memory.clear();
  network.reset();
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

const passTime = (ms = 100) => vi.advanceTimersByTimeAsync(ms);
const range = (count: number, first = 1) => Array.from({ length: count }, (_, n) => first + n);
/**
 * Stores a library that was loaded just now and has one article. Fields in `cache` replace these
 * defaults, so `{ at: 5 }` gives a very old library.
 */
const storeLibrary = (agent: string, cache: object) =>
  memory.texts.set(`qv:kbhub:v2:${agent}`, JSON.stringify({ at: Date.now(), subsV: 2, items: [hubItem(1)], ...cache }));
const storedLibrary = (agent: string) => JSON.parse(memory.texts.get(`qv:kbhub:v2:${agent}`)!);
const requestedPages = (agent: string) =>
  network.requests
    .filter(({ url }) => url.includes(`/${agent}/search`))
    .map(({ url }) => Number(url.split('page=')[1]));

/** The service answers with these item ids for each agent's library. Other agents have an empty library. */
function serve(libraries: Record<string, number[] | 'down'>, delay = 0) {
  network.answer = async ({ url }) => {
    const [, agent = '', page] = /agent\/(\w+)\/search.*page=(\d+)/.exec(url) ?? [];
    const ids = libraries[agent] ?? [];
    // A URL that isn't a search for a page fails as well, so no other request gets an answer here.
    if (!page || ids === 'down') throw new Error('down');
    await new Promise(resolve => setTimeout(resolve, delay));
    return { body: { total: ids.length, items: ids.slice((+page - 1) * 20, +page * 20).map(id => ({ id })) } };
  };
}

async function openHub() {
  const hub = createHubStore();
  void hub.activate();
  await passTime();
  return hub;
}

it("if an agent's knowledge articles fail to load, the app says so and still lists the articles stored on the phone", async () => {
  const hub = await openHub();
  expect(hub.state.get()).toMatchObject({ snap: null, loading: false, err: expect.stringContaining('知识库加载失败') });

  storeLibrary('cardio', { at: 5, items: [hubItem(9)] });
  serve({ imaging: [1, 2], emergency: [2], cardio: 'down' });
  const { snap, err } = (await openHub()).state.get();
  expect(err).toContain('部分智能体');
  expect(snap?.items.map(({ id, agents }) => [id, ...agents])).toEqual([
    [9, 'cardio'],
    [1, 'imaging'],
    [2, 'imaging', 'emergency'],
  ]);
  expect(storedLibrary('cardio').at).toBe(5);
});

it('an empty knowledge library shows the first articles as soon as they arrive, without waiting for the rest', async () => {
  serve({ imaging: [1], emergency: [2], neuro: [3] }, 1000);
  const hub = await openHub();
  // This joins the refresh that is already running instead of starting another, which is why page
  // 1 is requested once.
  void hub.refresh(true);
  expect(hub.state.get().loading).toBe(true);
  await passTime(2000);
  expect(hub.state.get().loading).toBe(false);
  // The first two answers arrive after one second. Imaging's fills the empty list at once, and
  // emergency's waits until all agents have answered and the lists are merged.
  expect(idsOf(hub.state.get().snap?.items)).toEqual([1]);
  await passTime(2000);
  expect(idsOf(hub.state.get().snap?.items)).toEqual([1, 2, 3]);
  expect(requestedPages('imaging')).toEqual([1]);
});

it.each([
  [29, []],
  [31, [1]],
])(
  'the knowledge library loads new articles when it is opened, but only if the last ones came over 30 minutes ago: %i minutes',
  async (minutes, pages) => {
    for (const { id } of AGENTS) storeLibrary(id, { at: Date.now() - minutes * MINUTE });
    serve({});
    const hub = await openHub();
    // After this hour the list is old in both cases, yet the second `activate` requests no
    // articles, since only the first may refresh the list.
    await passTime(60 * MINUTE);
    void hub.activate();
    await passTime();
    expect(requestedPages('imaging')).toEqual(pages);
  },
);

it('the app shows the knowledge articles stored on the phone, even if a part of the stored data is unreadable', async () => {
  storeLibrary('imaging', {
    items: [hubItem(1, { date: '2026-03-12', publishedAt: '2026-03-12' }), null, hubItem(2, { date: '2026-03-11' })],
  });
  storeLibrary('emergency', { subsV: 1, items: [hubItem(3, { subs: ['sepsis'], date: '2020-01-01' })] });
  storeLibrary('cardio', { items: [] });
  memory.texts.set('qv:kbhub:v2:resp', '{"items":[');
  // Kept before the spies are set, because the mock of `get` passes the other keys on to the real
  // function. Calling `storage.get` there would call the mock itself.
  const { get } = storage;
  vi.spyOn(storage, 'getMany').mockRejectedValue(new Error('row too big'));
  vi.spyOn(storage, 'get').mockImplementation(key => (key.endsWith('endo') ? Promise.reject(new Error()) : get(key)));
  const hub = createHubStore();
  void hub.prewarm();
  await passTime();
  // It is 10 March. The article dated 12 March loses its date and so sorts last, while 11 March is
  // still accepted.
  expect(hub.state.get().snap?.items).toMatchObject([
    { id: 2 },
    { id: 3, subs: ['resus_shock'] },
    { id: 1, date: '', publishedAt: '' },
  ]);
  expect(Object.keys(hub.state.get().snap!.totals)).toEqual(['imaging', 'emergency']);
});

// A total of 95 makes five pages. With 80 stored, 15 are missing, less than a page, so nothing
// older is fetched until seven days have passed. 60 stored articles fill three pages, so pages 4
// and 5 follow. Of 5000 only 1200 are wanted: 1179 fill 58 pages and leave 21 missing.
it.each([
  { total: 95, stored: 80, days: 2, pages: [] },
  { total: 95, stored: 80, days: 8, pages: [2, 3, 4, 5] },
  { total: 95, stored: 60, days: 2, pages: [4, 5] },
  { total: 5000, stored: 1179, days: 2, pages: [59, 60] },
])(
  'the app loads the older knowledge articles that the phone lacks: the phone has $stored of $total',
  async ({ total, stored, days, pages }) => {
    storeLibrary('imaging', { fullAt: Date.now() - days * DAY, items: range(stored).map(id => hubItem(id)) });
    serve({ imaging: range(total) });
    const hub = await openHub();
    await passTime(7000);
    expect(requestedPages('imaging')).toEqual([1, ...pages]);
    expect(hub.state.get().snap?.items).toHaveLength(pages.length > 0 ? Math.min(total, 1200) : stored);
    expect(hub.state.get().filling).toBe(false);
  },
);

it('refreshing the knowledge library must cancel an earlier download that still runs in the background', async () => {
  serve({ imaging: range(95) }, 1000);
  const hub = await openHub();
  await passTime(11_500);
  expect(hub.state.get().filling).toBe(true);
  void hub.refresh(true);
  // Too short for the new refresh to start its own backfill, which waits six seconds. The
  // cancelled one stored nothing, so only the 20 articles of page 1 are left.
  await passTime(5000);
  expect(hub.state.get().filling).toBe(false);
  expect(storedLibrary('imaging')).toMatchObject({ fullAt: 0, items: { length: 20 } });
});

it('the app lists a recommended article only once, even if several agents recommend the article', async () => {
  network.answer = ({ url }) =>
    url.endsWith('imaging') ? { status: 500 } : { body: { items: [{ id: 1, path: '/a/1' }, { id: 2 }] } };
  // Imaging fails and counts as empty, article 2 has no path, and the first remaining agent keeps
  // article 1.
  expect(await fetchHubPicks()).toMatchObject([{ id: 1, agent: 'emergency' }]);
});

// The backfill replaces the stored list only if it has fetched as many articles as the total: 20 +
// 20 + 4 = 44 in the second case. An empty answer is never taken as a whole library, so the three
// articles stay.
it.each([
  ['one page of articles', range(3), range(2), range(2)],
  ['several pages of articles', range(45), range(44), range(44)],
  ['none if the answer is empty', range(3), [], range(3)],
])('the knowledge library removes articles that the server no longer lists: %s', async (_, stored, served, left) => {
  storeLibrary('imaging', { at: 5, fullAt: Date.now(), total: stored.length, items: stored.map(id => hubItem(id)) });
  serve({ imaging: served });
  const hub = await openHub();
  await passTime(MINUTE);
  expect(idsOf(hub.state.get().snap?.items)?.sort((a, b) => a - b)).toEqual(left);
});

it('a knowledge article that the server has deleted disappears from the app and does not come back after a restart', async () => {
  for (const agent of ['imaging', 'cardio']) storeLibrary(agent, { items: [hubItem(1), hubItem(2)] });
  const hub = createHubStore();
  void hub.withdraw(1);
  await passTime();
  expect(hub.peek(1)).toBeUndefined();
  expect(idsOf((await openHub()).state.get().snap?.items)).toEqual([2]);
});

it("a change to a knowledge article's title or summary is shown in every list", async () => {
  const old = hubItem(1, { title: '肾上腺素', summary: '5 mg', keyPoints: ['静推'] });
  for (const agent of ['imaging', 'emergency']) storeLibrary(agent, { items: [old, hubItem(2)] });
  const hub = createHubStore();
  // An empty title keeps the old one, whereas an empty summary would replace it. The omitted key
  // points stay.
  void hub.revise(1, { title: '', summary: '0.5 mg' });
  await passTime();
  expect(hub.peek(1)).toMatchObject({ title: '肾上腺素', summary: '0.5 mg', keyPoints: ['静推'] });
  expect([storedLibrary('imaging'), storedLibrary('emergency')].map(({ items }) => items[0].summary)).toEqual([
    '0.5 mg',
    '0.5 mg',
  ]);
});
