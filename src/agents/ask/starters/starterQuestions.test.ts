/*
 * Checks the pools of suggested questions and the way they are picked, from the choice of
 * subspecialties to the switch between service and phone. The order of picks is random, so the
 * tests compare the pool of each question, the counts or a sorted list, not exact sequences.
 */
import { beforeEach, expect, it } from 'vitest';
import { AGENTS, getAgent } from '#/core/agents/registry/registry';
import { type Answer, network } from '#/platform/testing/http';
import { CHIP_POOLS } from './chipPools';
import { fetchSuggestChips, localStarterQuestions, pickSuggestions } from './starterQuestions';

const imaging = getAgent('imaging')!;
const { pools, fallback } = CHIP_POOLS.get('imaging')!;
/**
 * Gives the first pool that holds the question, or undefined if none does.
 */
const poolOf = (question: string) => [...pools].find(([, list]) => list.includes(question))?.[0];

beforeEach(() => network.reset());

it.each(AGENTS)('each subspecialty has short suggested questions without duplicates: agent $id', agent => {
  const own = CHIP_POOLS.get(agent.id)!;
  // The order counts too: the pools must be listed as in the agent's taxonomy.
  expect([...own.pools.keys()]).toEqual(agent.tax.subs.map(({ key }) => key));
  expect(own.fallback).toHaveLength(30);
  for (const list of [...own.pools.values(), own.fallback]) {
    expect(new Set(list).size).toBe(list.length);
    expect(list.filter(({ length }) => length < 6 || length > 35)).toEqual([]);
  }
});

it('the app suggests questions that fit the doctor’s subspecialties or most frequent topics', () => {
  // With usable `subs`, the counts in `learned` are ignored. 'constructor' has no pool and is
  // dropped, so chest and breast take turns.
  const learned = { msk: 1, gu: 9, neuro: 10, chest: 3, breast: 2 };
  expect(localStarterQuestions(imaging, { subs: ['constructor', 'chest', 'breast'], learned }, 4).map(poolOf)).toEqual([
    'chest',
    'breast',
    'chest',
    'breast',
  ]);
  // Only the four highest counts are used, so msk with 1 is left out, and the fifth question
  // starts again at neuro.
  expect(localStarterQuestions(imaging, { learned }).map(poolOf)).toEqual([
    'neuro',
    'gu',
    'chest',
    'breast',
    'neuro',
    'gu',
  ]);
  expect(localStarterQuestions(imaging).filter(question => fallback.includes(question))).toHaveLength(6);

  const role = getAgent('gi')!;
  // Six questions are wanted, but these two subspecialties yield only two, and the fallback
  // doesn't fill the gap.
  expect(localStarterQuestions(role, { subs: role.tax.subs.slice(0, 2).map(({ key }) => key) })).toHaveLength(2);
});

it('a suggested question that belongs to two subspecialties is shown only once', () => {
  const shared = new Map(Object.entries({ a: ['甲', '乙'], b: ['乙', ''] }));
  expect(pickSuggestions(['a', 'b'], 7, 0, shared, []).sort()).toEqual(['乙', '甲']);
  // A negative count is raised to 1.
  expect(pickSuggestions(['a'], 7, -3, shared, [])).toHaveLength(1);
});

it.each<[Answer, string, number]>([
  [{ body: { questions: Array(10).fill('问') } }, 'api', 10],
  [{ body: { questions: [] } }, 'local', 6],
  [{ status: 500 }, 'local', 6],
])('suggested questions come from the phone only if the server sends none: %o', async (answer, source, length) => {
  network.answer = () => answer;
  expect(await fetchSuggestChips(imaging, {})).toMatchObject({ source, questions: { length } });
});
