/*
 * Checks how an agent's conversation survives storage: which questions are kept, how damaged or
 * unread entries are treated, and how an unfinished answer is frozen. The storage tests save and
 * load through an in-memory store that is emptied before each test, while the freezing test needs
 * no storage.
 */
import { beforeEach, expect, it } from 'vitest';
import { getAgent } from '#/core/agents/registry/registry';
import { memory } from '#/platform/testing/storage';
import { freezeTurns } from './turnSteps';
import { type AgentTurn, loadTurns, saveTurns } from './turns';

const agent = getAgent('cardio')!;

beforeEach(() => memory.clear());

const turn = (id: number, part: Partial<AgentTurn> = {}): AgentTurn => ({
  id,
  q: '问',
  a: '答',
  sources: [],
  mode: '',
  notice: '',
  done: true,
  tools: null,
  prefix: '',
  withCard: false,
  ...part,
});

it('stores the last 20 questions that have an answer', async () => {
  expect(await loadTurns(agent)).toEqual([]);
  const turns = Array.from({ length: 25 }, (_, id) => turn(id));
  // Unfinished question 25 is dropped before the cut to 20, so ids 5 to 24 remain, not 6 to 24.
  await saveTurns(agent, [...turns, turn(25, { done: false })]);
  expect((await loadTurns(agent)).map(({ id }) => id)).toEqual(turns.slice(5).map(({ id }) => id));
  await saveTurns(agent, []);
  expect(await loadTurns(agent)).toEqual([]);
});

it('if one stored question is damaged, the others are not lost', async () => {
  // Saving has already made ids 0 to 25 known for cardio, so stored questions 1 to 3 would be
  // dropped there.
  const [neuro, key] = [getAgent('neuro')!, 'qv.agent.neuro.chat.v1'];
  const offWard = turn(3, { deskClearedAt: 5 });
  memory.texts.set(key, JSON.stringify([turn(1), null, { ...turn(2), a: { text: 1 } }, offWard]));
  memory.failing = 'reads';
  expect(await loadTurns(neuro)).toEqual([]);
  memory.failing = 'none';
  await saveTurns(neuro, [turn(4)]);
  // Question 4 is known by now, so its stored copy is replaced instead of doubled.
  await saveTurns(neuro, [turn(4), turn(5)]);
  expect(JSON.parse(memory.texts.get(key)!)).toEqual([turn(1), turn(2, { a: '' }), offWard, turn(4), turn(5)]);
});

it('marks an interrupted answer so that the doctor can continue it, or ask again if it is empty', () => {
  const finished = turn(1);
  const [same, half, none] = freezeTurns([finished, turn(2, { done: false }), turn(3, { done: false, a: '' })]);
  expect(same).toBe(finished);
  expect(half).toMatchObject({ done: true, cut: true, error: '回答被中断。可以点「继续回答」接着往下写。' });
  expect(none).toMatchObject({ done: true, error: '回答被中断，请点「重新回答」。' });
  expect(none?.cut).toBeUndefined();
});
