/*
 * Checks how article counts are read from the service, the website and the cache, with a fake
 * network and a test storage. Before each test, `restartApp` loads the modules anew, so neither
 * cached counts nor the memory of a missing service carry over. A test sets `network.answer` to
 * play the server, then looks at the result, the stored text or the requested URLs.
 */
import { beforeEach, expect, it, vi } from 'vitest';

/**
 * The links cover the parsing rules: drug keeps 30 rather than 12, the "mine" link is skipped,
 * `x=` is dropped for lack of a value, and peds has no number. The 9 isn't taken as the total
 * because its tag has an attribute.
 */
const PAGE = `<b class="x">9</b><span>条知识</span><b>120</b>
  <span> 条知识点</span><b>7</b><span>近 7 天新增</span>
  <a class="chip" href="/zhinengti/zhishiku?type=drug&amp;agent=cardio">药物 <i>12</i></a>
  <a href="/zhinengti/zhishiku?type=drug">药物 <i>30</i></a><a href="/zhinengti/zhishiku?type=mine">我的 5</a>
  <a href="/zhinengti/zhishiku?agent=neuro&amp;x=">神经科<b>8</b></a><a href="/zhinengti/zhishiku?agent=peds">儿科</a>`;

/** Loads the statistics module as after a restart of the app, with an empty storage and a new network. */
async function restartApp() {
  vi.resetModules();
  // The imports must follow the reset, or `network` and `memory` could be other instances than
  // those the statistics module uses.
  const [stats, { network }, { memory }] = await Promise.all([
    import('./knowledgeStats'),
    import('#/platform/testing/http'),
    import('#/platform/testing/storage'),
  ]);
  return { ...stats, network, memory, asked: () => network.requests.map(({ url }) => url) };
}
let run: Awaited<ReturnType<typeof restartApp>>;
beforeEach(async () => {
  run = await restartApp();
});

it('the app can read the number of knowledge articles from the HTML of the website', () => {
  const { parseKbHubPage } = run;
  expect(parseKbHubPage(PAGE)).toEqual({ total: 120, last7: 7, byAgent: { neuro: 8 }, byKind: { drug: 30 } });
  expect(parseKbHubPage(PAGE.replace('120', '0'))).toBeNull();
  expect(() => parseKbHubPage(PAGE.replace('neuro', '%E5%'))).toThrow(URIError);
});

it('if the server leaves out how many knowledge articles an agent has, the app keeps the stored number', async () => {
  const { fetchKbStats, cachedKbStats, network, memory } = run;
  network.answer = () => ({ body: { total: 5, byAgent: { cardio: 2, neuro: 3 }, byKind: { drug: 5 } } });
  await fetchKbStats();
  network.answer = () => ({ body: { total: 6, byAgent: { cardio: 3 }, byKind: {} } });
  const merged = { total: 6, byAgent: { cardio: 3, neuro: 3 }, byKind: { drug: 5 } };
  expect(await fetchKbStats()).toMatchObject(merged);
  expect(await cachedKbStats()).toMatchObject(merged);
  expect(JSON.parse(memory.texts.get('qv:kbstats:v1:all')!)).toMatchObject(merged);
});

it("if the server can't say how many knowledge articles there are, the app reads the number from the website", async () => {
  const { fetchKbStats, network, asked } = run;
  network.answer = ({ url }) => (url.startsWith('/api') ? { status: 404 } : { body: PAGE });
  expect(await fetchKbStats('cardio')).toMatchObject({ total: 120 });
  expect(asked()).toEqual(['/api/agent/kb/stats?agent=cardio', '/zhinengti/zhishiku?agent=cardio']);
  // The 404 was remembered and the cached counts are still fresh, so no third request goes out.
  expect(await fetchKbStats('cardio')).toMatchObject({ total: 120 });
  expect(asked()).toHaveLength(2);
});

it('if all other requests fail, the app takes the number of knowledge articles from the article list', async () => {
  const { fetchKbStats, network, memory } = run;
  network.answer = ({ url }) => (url.endsWith('/hub-items') ? { body: { total: 44 } } : { status: 500 });
  expect(await fetchKbStats('cardio')).toBeUndefined();
  expect(memory.texts.size).toBe(0);
  expect(await fetchKbStats()).toMatchObject({ total: 44, byAgent: {}, byKind: {} });
});
