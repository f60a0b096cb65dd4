/*
 * Checks how a question or a search is handled for an agent whose definition has a `role`: the
 * text put before its question, the search sent to other agents and merged, the daily brief built
 * on that search, and the pool that limits parallel requests. A fake network stands in for the
 * service. A test sets its reply through `answers` or `network.answer`, calls the search, and then
 * reads the result and the recorded request URLs. The network is reset before each test, so
 * requests are counted from zero.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { getAgent } from '#/core/agents/registry/registry';
import { network } from '#/platform/testing/http';
import type { KbItem } from './records';
import { rolePrefix } from './rolePrefix';
import { roleBrief, roleSearch } from './roleSearch';
import { settlePooled } from './settlePooled';

const gi = getAgent('gi')!;

beforeEach(() => network.reset());
afterEach(() => void vi.useRealTimers());

const item = (id: number, fields: Partial<KbItem> = {}): KbItem => ({
  id,
  title: `${id}`,
  kind: 'guideline',
  publishedAt: '2024-01-01',
  ...fields,
});

/** Sets what each agent's knowledge base finds, by agent id. The others find nothing. */
const answers = (byAgent: Record<string, KbItem[]>) => {
  // The agent id is the word after `agent/` in the URL. An agent that is not listed replies with
  // an empty page, which counts as a successful search, not as a failure.
  network.answer = ({ url }) => {
    const items = byAgent[/agent\/(\w+)/.exec(url)![1]!] ?? [];
    return { body: { total: items.length, items } };
  };
};
const ids = (items: readonly KbItem[]) => items.map(({ id }) => id);
/**
 * Every agent gets the same query strings, so the set shows which different searches were made,
 * however many agents received them.
 */
const queries = () => new Set(network.requests.map(({ url }) => url.split('?')[1]));

describe('the text that the app adds to a question', () => {
  const ask = (fields: object) => rolePrefix(gi, { ...gi.defaults, ...fields });

  it("a question to the gastroenterology agent includes the doctor's department and subspecialties, so that the answer fits the doctor's work", () => {
    // The title comes from the default profile, because `ask` only overrides the given fields.
    expect(ask({ dept: 'endoscopy', subs: ['ibd', 'liver'] })).toBe(
      '【消化内科智能体】请以消化内科医生的身份和本专业口径回答（内镜中心，主治医师），侧重炎症性肠病、肝病；超出本专业的部分请指出需要会诊的科室。问题：',
    );
    // Without a department label and a title, the brackets are left out entirely, and so is the
    // focus part without subspecialties.
    expect(ask({ title: '' })).toBe(
      '【消化内科智能体】请以消化内科医生的身份和本专业口径回答；超出本专业的部分请指出需要会诊的科室。问题：',
    );
    // Keys without a label appear as they are. The fifth is cut, because at most four are named.
    expect(ask({ subs: ['a', 'b', 'c', 'd', 'e'] })).toContain('，侧重a、b、c、d；');
  });

  it('the app does not tell the cardiology agent to answer as a cardiologist, because this agent does so anyway', () => {
    const cardio = getAgent('cardio')!;
    expect(rolePrefix(cardio, cardio.defaults)).toBe('');
  });
});

describe('the knowledge search of an agent without a knowledge base', () => {
  it("if the doctor types no search words, an agent's knowledge search looks for articles about the agent's specialty", async () => {
    answers({});
    await roleSearch(gi, { q: ' ', kind: 'paper', sort: 'rel' });
    // Two terms for each of eight agents make 16 requests. The kind is missing from the URLs
    // because it is filtered after merging, and `rel` because it is not sent as a sort order.
    expect(network.requests).toHaveLength(16);
    expect(queries()).toEqual(new Set(['q=%E6%B6%88%E5%8C%96&page=1', 'q=%E8%82%9D&page=1']));
    network.requests = [];
    // Typed words replace the specialty's terms, even if a subspecialty is given, so each agent
    // gets one request.
    await roleSearch(gi, { q: 'PPI', sub: 'ibd', sort: 'new', page: 2 });
    expect(network.requests).toHaveLength(8);
    expect(queries()).toEqual(new Set(['q=PPI&page=2&sort=new']));
  });

  it('a knowledge article that two agents have appears only once in the search results', async () => {
    answers({ imaging: [item(1), item(2), item(3)], emergency: [item(4), item(1), item(5)] });
    const page = await roleSearch(gi, { q: '肝', sort: 'rel' });
    // Merging goes by position: 1 and 4, then 2 (the second 1 is skipped), then 3 and 5.
    expect(ids(page.items)).toEqual([1, 4, 2, 3, 5]);
    expect(page.items[1]).toMatchObject({ via: 'emergency' });
    // The total adds up what the agents report, 3 + 3, so the repeated article counts twice here.
    // The page size is the number of merged items.
    expect(page).toMatchObject({ total: 6, page: 1, pageSize: 5, sort: 'rel' });
  });

  it('the found knowledge articles are filtered by kind and sorted by views or by date', async () => {
    answers({
      imaging: [item(1, { views: 5 }), item(2, { kind: 'paper' }), item(3)],
      emergency: [item(4, { views: 9 }), item(5, { publishedAt: '2024-03-01' })],
    });
    const found = async (sort: string) => roleSearch(gi, { q: '肝', kind: 'guideline', sort });
    // With a kind, the total is the number of items left after filtering. Articles 5 and 3 have no
    // views, count as 0 and keep their merged order.
    expect(await found('hot')).toMatchObject({ total: 4, items: [{ id: 4 }, { id: 1 }, { id: 5 }, { id: 3 }] });
    expect(ids((await found('new')).items)).toEqual([5, 1, 4, 3]);
  });

  it('the knowledge search fails only if all its requests fail', async () => {
    // One successful agent is enough for a result. The failures of the others are dropped.
    network.answer = ({ url }) => (url.includes('neuro') ? { body: { total: 1, items: [item(1)] } } : { status: 500 });
    expect((await roleSearch(gi, {})).items).toHaveLength(1);
    network.answer = () => {
      throw new TypeError('offline');
    };
    // If nothing succeeds, the error of the first failed request is thrown, so its message reaches
    // the caller.
    await expect(roleSearch(gi, {})).rejects.toThrow('网络不可用，请检查连接后重试');
  });
});

it('the daily list of new papers contains only papers from the last 24 hours', async () => {
  // Only `Date` is faked. Real timers keep running, so waiting code in the search cannot hang.
  vi.useFakeTimers({ now: Date.parse('2025-03-10T09:00:00Z'), toFake: ['Date'] });
  answers({
    imaging: [
      item(1, { publishedAt: '2025-03-10', kind: 'paper', summary: '摘要' }),
      item(2, { publishedAt: '2025-03-09' }),
      item(3, { publishedAt: '2025-03-04', summary: '要点' }),
      item(4, { publishedAt: '' }),
    ],
  });
  const brief = await roleBrief(gi, { ...gi.defaults, subs: ['ibd', 'liver'] }, 1);
  // Only the first subspecialty of the profile is searched.
  expect(queries()).toEqual(new Set([`q=${encodeURIComponent('炎症性肠病')}&page=1&sort=new`]));
  // Dates count as midnight UTC: article 1 is 9 hours old, article 2 is 33 hours old, and article
  // 3 is within seven days. The empty date of article 4 fits no period. The card is the first
  // non-paper with a summary, whatever its age.
  expect(brief).toMatchObject({ papers: [{ id: 1 }], guidelines: [], card: { id: 3 }, totalNew: 1, last7: 3 });
});

it('the app runs only a few searches at the same time, and keeps their results in order', async () => {
  const started: number[] = [];
  const ends: (() => void)[] = [];
  // Task 1 throws before it returns a promise and adds nothing to `ends`. So `ends` holds the
  // tasks 0, 2, 3 and 4, in this order.
  const tasks = Array.from({ length: 5 }, (_, n) => () => {
    started.push(n);
    if (n === 1) throw new Error('at once');
    return new Promise<number>(resolve => ends.push(() => resolve(n)));
  });
  const all = settlePooled(tasks, 2);
  await vi.waitFor(() => expect(started).toEqual([0, 1, 2]));
  // This ends task 2 while task 0 still runs, so the free place goes to task 3.
  ends[1]!();
  await vi.waitFor(() => expect(started).toEqual([0, 1, 2, 3]));
  ends[0]!();
  ends[2]!();
  await vi.waitFor(() => expect(ends).toHaveLength(4));
  ends[3]!();
  expect((await all).map(result => (result.status === 'fulfilled' ? result.value : 'failed'))).toEqual([
    0,
    'failed',
    2,
    3,
    4,
  ]);
});
