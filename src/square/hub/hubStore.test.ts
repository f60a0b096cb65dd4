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

const pass = (ms = 100) => vi.advanceTimersByTimeAsync(ms);
const range = (count: number, first = 1) => Array.from({ length: count }, (_, n) => first + n);
const keep = (agent: string, cache: object) =>
  memory.texts.set(`qv:kbhub:v2:${agent}`, JSON.stringify({ at: Date.now(), subsV: 2, items: [hubItem(1)], ...cache }));
const kept = (agent: string) => JSON.parse(memory.texts.get(`qv:kbhub:v2:${agent}`)!);
const pagesAsked = (agent: string) =>
  network.requests
    .filter(({ url }) => url.includes(`/${agent}/search`))
    .map(({ url }) => Number(url.split('page=')[1]));

/** Libraries by their ids; an agent that isn't named has an empty one. */
function serve(libraries: Record<string, number[] | 'down'>, delay = 0) {
  network.answer = async ({ url }) => {
    const [, agent = '', page] = /agent\/(\w+)\/search.*page=(\d+)/.exec(url) ?? [];
    const ids = libraries[agent] ?? [];
    if (!page || ids === 'down') throw new Error('down');
    await new Promise(resolve => setTimeout(resolve, delay));
    return { body: { total: ids.length, items: ids.slice((+page - 1) * 20, +page * 20).map(id => ({ id })) } };
  };
}

async function activated() {
  const hub = createHubStore();
  void hub.activate();
  await pass();
  return hub;
}

it('says whether all libraries failed or some, and keeps what those had', async () => {
  const hub = await activated();
  expect(hub.state.get()).toMatchObject({ snap: null, loading: false, err: expect.stringContaining('知识库加载失败') });

  keep('cardio', { at: 5, items: [hubItem(9)] });
  serve({ imaging: [1, 2], emergency: [2], cardio: 'down' });
  const { snap, err } = (await activated()).state.get();
  expect(err).toContain('部分智能体');
  expect(snap?.items.map(({ id, agents }) => [id, ...agents])).toEqual([
    [9, 'cardio'],
    [1, 'imaging'],
    [2, 'imaging', 'emergency'],
  ]);
  expect(kept('cardio').at).toBe(5);
});

it('shows the first answer at once, the others together, and asks once for two callers', async () => {
  serve({ imaging: [1], emergency: [2], neuro: [3] }, 1000);
  const hub = await activated();
  void hub.refresh(true);
  expect(hub.state.get().loading).toBe(true);
  await pass(2000);
  expect(hub.state.get().loading).toBe(false);
  expect(idsOf(hub.state.get().snap?.items)).toEqual([1]);
  await pass(2000);
  expect(idsOf(hub.state.get().snap?.items)).toEqual([1, 2, 3]);
  expect(pagesAsked('imaging')).toEqual([1]);
});

it.each([
  [29, []],
  [31, [1]],
])('with caches %i minutes old only the first activation asks for pages %j', async (minutes, pages) => {
  for (const { id } of AGENTS) keep(id, { at: Date.now() - minutes * MINUTE });
  serve({});
  const hub = await activated();
  await pass(60 * MINUTE);
  void hub.activate();
  await pass();
  expect(pagesAsked('imaging')).toEqual(pages);
});

it('repairs what it loads, and no unreadable cache costs another its place', async () => {
  keep('imaging', {
    items: [hubItem(1, { date: '2026-03-12', publishedAt: '2026-03-12' }), null, hubItem(2, { date: '2026-03-11' })],
  });
  keep('emergency', { subsV: 1, items: [hubItem(3, { subs: ['sepsis'], date: '2020-01-01' })] });
  keep('cardio', { items: [] });
  memory.texts.set('qv:kbhub:v2:resp', '{"items":[');
  const { get } = storage;
  vi.spyOn(storage, 'getMany').mockRejectedValue(new Error('row too big'));
  vi.spyOn(storage, 'get').mockImplementation(key => (key.endsWith('endo') ? Promise.reject(new Error()) : get(key)));
  const hub = createHubStore();
  void hub.prewarm();
  await pass();
  expect(hub.state.get().snap?.items).toMatchObject([
    { id: 2 },
    { id: 3, subs: ['resus_shock'] },
    { id: 1, date: '', publishedAt: '' },
  ]);
  expect(Object.keys(hub.state.get().snap!.totals)).toEqual(['imaging', 'emergency']);
});

it.each([
  { total: 95, held: 80, days: 2, pages: [] },
  { total: 95, held: 80, days: 8, pages: [2, 3, 4, 5] },
  { total: 95, held: 60, days: 2, pages: [4, 5] },
  { total: 5000, held: 1179, days: 2, pages: [59, 60] },
])(
  'fills $held of $total items, last filled $days days ago, with pages $pages',
  async ({ total, held, days, pages }) => {
    keep('imaging', { fullAt: Date.now() - days * DAY, items: range(held).map(id => hubItem(id)) });
    serve({ imaging: range(total) });
    const hub = await activated();
    await pass(7000);
    expect(pagesAsked('imaging')).toEqual([1, ...pages]);
    expect(hub.state.get().snap?.items).toHaveLength(pages.length > 0 ? Math.min(total, 1200) : held);
    expect(hub.state.get().filling).toBe(false);
  },
);

it('drops the pages of a backfill that a refresh has overtaken', async () => {
  serve({ imaging: range(95) }, 1000);
  const hub = await activated();
  await pass(11_500);
  expect(hub.state.get().filling).toBe(true);
  void hub.refresh(true);
  await pass(5000);
  expect(hub.state.get().filling).toBe(false);
  expect(kept('imaging')).toMatchObject({ fullAt: 0, items: { length: 20 } });
});

it('lists a pick once, under the first agent, and none without a path', async () => {
  network.answer = ({ url }) =>
    url.endsWith('imaging') ? { status: 500 } : { body: { items: [{ id: 1, path: '/a/1' }, { id: 2 }] } };
  expect(await fetchHubPicks()).toMatchObject([{ id: 1, agent: 'emergency' }]);
});

it.each([
  ['of one page', range(3), range(2), range(2)],
  ['of several', range(45), range(44), range(44)],
  ['that answers with nothing', range(3), [], range(3)],
])('an item leaves a library %s only when all the others have been listed without it', async (_, held, now, left) => {
  keep('imaging', { at: 5, fullAt: Date.now(), total: held.length, items: held.map(id => hubItem(id)) });
  serve({ imaging: now });
  const hub = await activated();
  await pass(MINUTE);
  expect(idsOf(hub.state.get().snap?.items)?.sort((a, b) => a - b)).toEqual(left);
});

it('a withdrawn item leaves every library that holds it, and stays away at the next start', async () => {
  for (const agent of ['imaging', 'cardio']) keep(agent, { items: [hubItem(1), hubItem(2)] });
  const hub = createHubStore();
  void hub.withdraw(1);
  await pass();
  expect(hub.peek(1)).toBeUndefined();
  expect(idsOf((await activated()).state.get().snap?.items)).toEqual([2]);
});

it('an opened item corrects its card in every library that holds it, also before those are read, but for what it lacks', async () => {
  const old = hubItem(1, { title: '肾上腺素', summary: '5 mg', keyPoints: ['静推'] });
  for (const agent of ['imaging', 'emergency']) keep(agent, { items: [old, hubItem(2)] });
  const hub = createHubStore();
  void hub.revise(1, { title: '', summary: '0.5 mg' });
  await pass();
  expect(hub.peek(1)).toMatchObject({ title: '肾上腺素', summary: '0.5 mg', keyPoints: ['静推'] });
  expect([kept('imaging'), kept('emergency')].map(({ items }) => items[0].summary)).toEqual(['0.5 mg', '0.5 mg']);
});
