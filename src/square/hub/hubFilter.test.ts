/*
 * Runs sample articles through the catalogue, the counts and the filter, and compares the results
 * with fixed values. These functions get their inputs as arguments, so the cases set up neither
 * network nor storage.
 */
import { expect, it } from 'vitest';
import { catOf, topicsOf } from './hubCatalogue';
import { formatCount, hubCounts } from './hubCounts';
import { filterHub } from './hubFilter';
import { hubItem, idsOf } from './testing';

it.each([
  [{ kind: 'grading' }, 'grade', []],
  [{ kind: 'procedure', agents: ['emergency'], subs: ['medical'] }, 'protocol', ['abdomen', 'renal', 'endo']],
  [{ kind: 'procedure', agents: ['cardio'] }, 'article', []],
  [{ kind: 'normal', agents: ['emergency', 'imaging'], subs: ['cardio'] }, 'anatomy', ['cardio']],
  [{ kind: 'guideline', sourceType: 'ai_expert' }, 'ai_expert', []],
])('puts a knowledge article into the right category and topics: %j is in %s and %j', (fields, cat, topics) => {
  const item = hubItem(1, fields);
  expect([catOf(item), topicsOf(item)]).toEqual([cat, topics]);
});

it('a search in the knowledge library shows the best match first, unless the doctor sorts the articles by views', () => {
  const items = [
    hubItem(1, { title: '只有服务找到', views: 9, date: '2026-03-01' }),
    hubItem(2, { summary: 'pet ct 随访', views: 5 }),
    hubItem(3, { title: 'PET CT', keywords: ['随访'] }),
    hubItem(4, { title: 'PET CT' }),
  ];
  // The full-width space separates terms too, so the terms are 'petct' and '随访'. Article 3 scores
  // 5 + 3 = 8 and article 2 scores 1 + 1 = 2. Article 1 gets 0.5 as a service hit, and article 4
  // drops out because it lacks the second term.
  const search = { q: ' petct　随访 ', hits: new Set([1]) };
  expect(idsOf(filterHub(items, { ...search, sort: 'new' }))).toEqual([3, 2, 1]);
  expect(idsOf(filterHub(items, { ...search, sort: 'hot' }))).toEqual([1, 2, 3]);
});

it('if the server does not send the number of articles, the knowledge library counts the articles on the phone', () => {
  const stats = { total: 900, last7: 0, byAgent: { imaging: 500 }, byKind: { paper: 7 }, at: 0 };
  const items = [hubItem(1, { agents: ['cardio', 'resp'], subs: ['hf'], date: new Date().toISOString().slice(0, 10) })];
  const sources = { items, cat: '', fits: new Map(), totals: { cardio: 40 }, stats, agentStats: null };
  // Cardio gets the larger of 40 and the one article on the phone. The 0 in `last7` is a real
  // count, so today's article doesn't replace it.
  expect(hubCounts({ ...sources, agent: '' })).toMatchObject({
    site: { imaging: 500, cardio: 40, resp: 1 },
    siteTotal: 900,
    last7: 0,
    kinds: { paper: 7 },
    topics: { cardio: 1, tox: 0 },
  });
  expect(hubCounts({ ...sources, agent: 'cardio' })).toMatchObject({
    last7: 1,
    kindsAreSiteWide: false,
    kinds: { article: 1 },
  });
  expect(hubCounts({ ...sources, agent: 'cardio', agentStats: { ...stats, total: 44 } }).site.cardio).toBe(44);
  // 99,999 still gets one decimal, and 9.9999 rounds up to 10.0.
  expect([9999, 99_999, 100_000].map(formatCount)).toEqual(['9999', '10.0 万', '10 万']);
});
