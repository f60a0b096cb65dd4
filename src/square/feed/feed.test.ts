/*
 * Tests the news code from the stored choice and the service's replies to the grouped titles.
 * Network replies are set through `network.answer`, so each test decides what the service returns.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { profileKey } from '#/core/agents/profile/agentProfile';
import { AGENTS, getAgent } from '#/core/agents/registry/registry';
import { storage } from '#/platform/storage';
import { network } from '#/platform/testing/http';
import { readDisciplineChoice } from './disciplineChoice';
import { orbiscaHits, specSections, wordsFor } from './disciplines';
import { DISCIPLINES } from './disciplineTable';
import { orbiscaTime, readEntry, readingOf } from './entry';
import { loadPool, orbiscaFeed } from './feedClient';

beforeEach(() => network.reset());
// Restores the time zone that the date test sets, so that it can't affect other tests.
afterEach(() => vi.unstubAllEnvs());

test.each([
  ['Tue, 3 Jun 2025 23:30:00 GMT', '2025-06-03'],
  ['2025-06-03T18:00:00Z', '2025-06-04'],
  ['2025-06-03 18:00:00', '2025-06-03'],
  ['发布于2025-06-03晚', '2025-06-03'],
  ['Issue 7', ''],
])('shows the day of a news item in Beijing time: %s is %s', (text, day) => {
  // Beijing is eight hours ahead of UTC, so 18:00Z on 3 June is 02:00 on 4 June. The mail date
  // keeps its written day, although 23:30 GMT is also past midnight there.
  vi.stubEnv('TZ', 'Asia/Shanghai');
  expect(orbiscaTime(text)).toBe(day);
});

test('a news item marks the parts that are not translated yet', () => {
  const titles = (fields: object) => {
    const { sections, panels, isBodyUntranslated } = readingOf(
      readEntry({ id: 1, flags: ['await_body_translate'], ...fields })!,
    );
    return [...[...sections, ...panels].map(({ title }) => title), isBodyUntranslated];
  };
  // The blank `body_zh` counts as missing after trimming, so the English body is a section and not
  // a panel.
  expect(titles({ await_translate: true, summary: 'S', summary_en: 'S', body_zh: ' ', body_en: 'B' })).toEqual([
    '正文 · 待译',
    '摘要 · 待译',
    'English',
    true,
  ]);
  // The titles are equal and there is no English summary, so the panel "English" is left out.
  expect(titles({ title_zh: 'T', title_en: 'T', summary_zh: '摘', body_zh: '文', body_en: 'B' })).toEqual([
    '摘要',
    '正文',
    '原文正文',
    false,
  ]);
});

test('tells the doctor if the news fail to load, or if the reply contains no news', async () => {
  network.answer = () => ({ status: 500 });
  await expect(orbiscaFeed({ track: 'industry', region: 'cn', page: 2 })).rejects.toThrow('加载失败（500）');
  expect(network.requests[0]?.url).toContain('/api/orbisca/feed?track=industry&region=cn&page=2&limit=20');
  network.answer = () => ({ body: '[]' });
  await expect(orbiscaFeed()).rejects.toThrow('暂时无法读取资讯');
});

test.each([
  [0, 1],
  [120, 3],
  [1000, 4],
])('loads at most four pages of news, and lists each item once: %i items on %i pages', async (total, pages) => {
  // Each page has one item of its own and shares item 99, so three pages give 3 + 1 = 4 items.
  // Item 99 keeps the second place from page 1 but has the title from the last page.
  network.answer = ({ url }) => {
    const page = Number(/page=(\d)/.exec(url)?.[1] ?? 1);
    return { body: { total, items: [{ id: page }, { id: 99, title: page }] } };
  };
  const pool = await loadPool();
  expect(pool).toHaveLength(pages + 1);
  expect(pool[1]).toMatchObject({ id: 99, title: String(pages) });
});

test.each([
  ['ICU镇静新共识', 'ICU', true],
  ['PICU', 'ICU', false],
  ['糖尿病酮症酸中毒', '中毒', false],
  ['甲醇中毒致酸中毒', '中毒', true],
  ['维生素d', '维生素D', true],
])(
  'a keyword must match a whole word in a news title, so that "ICU" does not find "PICU": title "%s", keyword "%s", found: %s',
  (title, word, hits) => expect(orbiscaHits({ title }, [word])).toBe(hits),
);

test('every subspecialty has search words that find its news', () => {
  for (const { id, tax } of AGENTS) expect(Object.keys(DISCIPLINES[id]!.subs)).toEqual(tax.subs.map(({ key }) => key));
  // The table has no key "new", so the name is split: 技术 is a stop word and 肺 is too short.
  expect(wordsFor('cardio', 'new', '心力衰竭与心肌病/技术·肺')).toEqual(['心力衰竭', '心肌病']);
});

test("each news item is listed once, in the section of the doctor's own subspecialty if it fits there", () => {
  const entries = ['肺癌新药', '肺癌消融的影像评估', '超声质控'].map(title => ({ title }));
  const listed = (id: string, sub = '', own: string[] = []) =>
    specSections(getAgent(id)!, entries, sub, own).map(({ key, items }) => `${key} ${items.map(({ title }) => title)}`);
  // "肺癌消融的影像评估" fits `chest` by 肺癌 and `interventional` by 消融. The earlier `chest` gets it, unless
  // the doctor's own subspecialty moves the other to the front.
  expect(listed('imaging')).toEqual(['all 超声质控', 'chest 肺癌消融的影像评估']);
  expect(listed('imaging', '', ['interventional'])).toEqual(['all 超声质控', 'interventional 肺癌消融的影像评估']);
  expect(listed('imaging', 'interventional')).toEqual(['interventional 肺癌消融的影像评估']);
  // This discipline has no gate, so "肺癌新药" is listed too. "超声质控" matches none of its words and
  // disappears.
  expect(listed('resp')).toEqual(['tumor 肺癌新药,肺癌消融的影像评估']);
});

test("the news screen opens with the doctor's own specialty until the doctor chooses another specialty", async () => {
  const opensOn = async () => (await readDisciplineChoice()).disciplineAgent?.id;
  await storage.set('qv.orbisca.spec.v1', 'gone');
  await storage.set(profileKey(getAgent('emergency')!), '{damaged');
  // The id "gone" has no agent and the damaged profile counts as none, so the first agent is left.
  expect(await opensOn()).toBe('imaging');
  await storage.set(profileKey(getAgent('resp')!), '{"subs":["copd"]}');
  expect(await opensOn()).toBe('resp');
  await storage.set('qv.orbisca.spec.v1', 'peds');
  expect(await opensOn()).toBe('peds');
});
