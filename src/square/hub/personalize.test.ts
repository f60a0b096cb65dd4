/*
 * Checks the scores, reasons and order behind the doctor's personal reading list, and the reading
 * counts that feed them. The table of cases rates one article against one imaging profile at a
 * fixed time, and a row sets just the fields that matter to it. The other tests cover the list of
 * interests, sorting and filtering, and the update of stored reads.
 */
import { expect, it } from 'vitest';
import { IMAGING } from '#/core/agents/registry/imagingAgent';
import type { AgentProfile } from '#/core/agents/registry/types';
import { memory } from '#/platform/testing/storage';
import { directionOptions, myDirections } from './directions';
import type { HubItem } from './hubItem';
import { type HubReads, hubReads, NO_READS, recordRead } from './hubReads';
import { filterMine, personalize } from './personalize';
import { hubItem, idsOf } from './testing';

/**
 * Six hours after midnight UTC, so an article dated the same day is 0.25 days old and one dated
 * two days earlier is 2.25.
 */
const NOW = Date.parse('2026-03-10T06:00:00Z');
const profile = (fields: Partial<AgentProfile>) => ({ ...IMAGING.defaults, ...fields });

/**
 * Without a `score`, the article must have no fit at all; without `reasons`, they aren't checked.
 */
type Case = [
  name: string,
  item: Partial<HubItem>,
  doctor: Partial<AgentProfile> & { reads?: Partial<HubReads>; main?: string },
  score?: number,
  reasons?: string[],
];

const CHEST = { subs: ['chest'] };
/**
 * Four followed topics give 4 × 6 = 24 points, capped at 12; 99 views add 1, for a score of 13.
 */
const FOUR = { subs: ['chest', 'neuro', 'msk', 'gu'] };

// Scores are sums. "Already read" is 6 for the followed topic, 0.4 × log2(1 + 3) = 0.8 for the
// category and -3, so 3.8. "Other department" is 6 - 4 - 1.5 = 0.5.
it.each<Case>([
  ['no interests: not listed', CHEST, {}],
  ['one question about the topic: not listed', CHEST, { learned: { chest: 1 }, subs: ['msk'] }],
  ['two questions about the topic', CHEST, { learned: { chest: 2 } }, 4, ['常问胸部']],
  [
    'three opened items of the topic',
    CHEST,
    { reads: { subs: { 'imaging:chest': 3, 'imaging:msk': 6 } } },
    1.5,
    ['常看胸部'],
  ],
  ['followed and often asked about', CHEST, { ...CHEST, learned: { chest: 9 } }, 6, ['胸部']],
  ['many followed topics', { ...FOUR, views: 99 }, FOUR, 13, ['胸部', '神经', '骨肌']],
  ['main specialty', { agents: ['cardio'] }, { main: 'cardio' }, 4, ['心内科']],
  ['title names the main specialty', { title: '肾动脉狭窄' }, { main: 'nephro' }, 5],
  ['summary names the main specialty', { summary: '肾功能' }, { main: 'nephro' }, 2],
  ['related topic', { agents: ['resp'], subs: ['copd'] }, CHEST, 2.5, ['相关：胸部与呼吸']],
  ['other department', { ...CHEST, dept: 'radiology', modality: ['CT'] }, { ...CHEST, dept: 'ultrasound' }, 0.5],
  ['category for their seniority', { ...CHEST, kind: 'grading' }, CHEST, 7.5, ['胸部', '主治常用·分级评分']],
  [
    'preferred Chinese guideline',
    { ...CHEST, kind: 'guideline', title: '中国指南' },
    { ...CHEST, guidelinePref: 'cn' },
    8.2,
    ['胸部', '国内指南'],
  ],
  [
    'Chinese guideline, though international ones are preferred',
    { ...CHEST, kind: 'guideline', title: '中国指南' },
    { ...CHEST, guidelinePref: 'intl' },
    7,
  ],
  ['published today', { ...CHEST, date: '2026-03-10' }, CHEST, 7.95, ['胸部', '今天']],
  ['published two days ago', { ...CHEST, date: '2026-03-08' }, CHEST, 7.6, ['胸部', '近 3 天']],
  ['already read', CHEST, { ...CHEST, reads: { ids: [1], cats: { article: 3 } } }, 3.8],
])(
  'the app rates how well a knowledge article fits the doctor: %s',
  (_, item, { reads, main, ...ownProfile }, score, reasons) => {
    const profiles = { imaging: profile(ownProfile) };
    const fit = personalize([hubItem(1, item)], profiles, { ...NO_READS, ...reads }, main, NOW).fits.get(1);
    // One digit of precision allows a difference below 0.05, which hides the 0.005 points for
    // freshness that an undated article still gets.
    expect(fit?.score).toEqual(score && expect.closeTo(score, 1));
    if (reasons) expect(fit?.reasons).toEqual(reasons);
  },
);

it("the list of the doctor's topics begins with the main specialty and names no topic twice", () => {
  const profiles = { imaging: profile({ subs: ['chest'], learned: { chest: 5, msk: 2, gu: 1 } }) };
  const reads = { ...NO_READS, subs: { 'resp:asthma': 3, 'resp:copd': 2, 'resp:gone': 9 } };
  expect(directionOptions(myDirections(profiles, reads, 'cardio')).map(({ label }) => label)).toEqual([
    '心内科·全专业',
    '影像·胸部',
    '影像·骨肌 · 常问',
    '呼吸·哮喘 · 常看',
  ]);
});

it("the doctor's personal reading list begins with the article that matches the doctor's subspecialties best", () => {
  const items = [
    hubItem(1, { subs: ['msk'], title: '结节' }),
    hubItem(2, { subs: ['msk', 'chest'], summary: '结节' }),
    hubItem(3),
  ];
  // Item 3 matches no followed topic and so has no fit. Item 2 matches two and leads by score, but
  // in the search item 1 leads, with the query in its title.
  const { fits } = personalize(items, { imaging: profile(FOUR) }, NO_READS);
  expect(idsOf(filterMine(items, fits, { sort: 'fit' }))).toEqual([2, 1]);
  expect(idsOf(filterMine(items, fits, { sort: 'fit', q: '结节' }))).toEqual([1, 2]);
  expect(idsOf(filterMine(items, fits, { sort: 'new', dir: 'imaging:chest' }))).toEqual([2]);
});

it('the app counts how often the doctor opens knowledge articles of each subspecialty', async () => {
  // The 5 expected below is 2 from `sepsis`, 1 stored for `resus_shock` and 2 new reads. The key
  // without an agent is dropped.
  const stored = { ids: [2, 1], subs: { 'emergency:sepsis': 2, 'emergency:resus_shock': 1, stray: 4 } };
  memory.texts.set('qv:kbhub:reads:v1', JSON.stringify(stored));
  const item = hubItem(1, { agents: ['emergency'], subs: ['resus_shock'] });
  // Both calls start together, so a lost update would show as 4 instead of 5.
  await Promise.all([recordRead(item), recordRead(item)]);
  expect(hubReads.get()).toEqual({ ids: [1, 2], subs: { 'emergency:resus_shock': 5 }, cats: { article: 2 } });
});
