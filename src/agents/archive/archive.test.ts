/*
 * Checks which answers enter the archive, what a record keeps, and how the archive behaves over
 * loading, changes and storage failures. Storage is replaced by `memory`, whose texts and failures
 * the tests set directly. The archive module keeps its own state between tests, so the long test
 * must be the first that loads it, and the last test imports a fresh copy.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { AgentTurn } from '#/agents/ask/turns';
import { getAgent } from '#/core/agents/registry/registry';
import { memory } from '#/platform/testing/storage';
import { archive, archiveTurn, clearArchive, loadArchive, removeRecord } from './archive';
import { belongsInArchive, toRecord } from './archiveRecord';

const cardio = getAgent('cardio')!;
/**
 * Must equal the key in the archive module, or the tests would fill and read the wrong entry.
 */
const KEY = 'qv.qa.archive.v1';

/**
 * A whole answer from the service unless `part` says otherwise. The id is also the time of the
 * question, so a higher id is newer.
 */
const turn = (id: number, part: Partial<AgentTurn> = {}) =>
  ({ id, q: `问 ${id}`, a: '答', done: true, mode: '', prefix: '', ...part }) as AgentTurn;

const ids = () => archive.get()?.map(({ id }) => id);
const stored = () => JSON.parse(memory.texts.get(KEY)!);

it.each([
  ['a whole answer', {}, true],
  ['an answer that broke off', { cut: true, error: '中断' }, true],
  ['a failed answer', { error: '失败' }, false],
  ['an answer that the phone composed itself', { mode: 'local' }, false],
  ['an answer that is still being written', { done: false }, false],
  ['an empty answer', { a: '' }, false],
])('only answers written by an AI agent are archived, not offline answers: %s', (_, part, isArchived) => {
  expect(belongsInArchive(turn(1, part))).toBe(isArchived);
});

it('an AI agent’s answer is archived together with its sources and the calculated risk scores', () => {
  const sources = [{ id: 1, title: '甲', kind: 'paper', sourceName: '乙', status: 'approved' }];
  // The source loses `kind` and `status`, and the empty `prefix` is left out, while a missing pid
  // becomes an empty text.
  expect(toRecord(cardio, turn(7, { sources }), { scores: ['qSOFA 2 分'] })).toEqual({
    id: 'cardio:7',
    agentId: 'cardio',
    agentName: cardio.name,
    turnId: 7,
    at: 7,
    q: '问 7',
    a: '答',
    pid: '',
    sources: [{ id: 1, title: '甲', sourceName: '乙' }],
    scores: ['qSOFA 2 分'],
  });
});

// The steps of this test build on each other.
it('answers from earlier conversations are added to the archive', async () => {
  const conversation = (agent: string, ...turns: unknown[]) =>
    memory.texts.set(`qv.agent.${agent}.chat.v1`, JSON.stringify(turns));
  // The first two entries are dropped on reading: one is null, the other has no question. The
  // third shares its id with a turn in the conversation below.
  memory.texts.set(KEY, JSON.stringify([null, { id: 'x' }, { ...toRecord(cardio, turn(2)), a: '旧答' }]));
  conversation('cardio', turn(2), turn(3));
  conversation('neuro', turn(5), turn(6, { mode: 'local' }));
  conversation('gi', turn(9));

  // Undefined means not yet read, unlike an empty archive.
  expect(archive.get()).toBeUndefined();
  // Both calls share one load, so the old conversations are copied once.
  const [first] = await Promise.all([loadArchive(), loadArchive()]);
  expect(first.map(({ id }) => id)).toEqual(['neuro:5', 'cardio:3', 'cardio:2']);
  // The archived text wins over the conversation's text for the same id.
  expect(first[2]?.a).toBe('旧答');
  expect(stored()).toEqual(first);

  await archiveTurn(cardio, turn(3), { scores: ['新'] });
  // New scores alone do not count as a change, so even the array is the same one.
  expect(archive.get()).toBe(first);
  await archiveTurn(cardio, turn(3, { a: '答得更长' }));
  await archiveTurn(cardio, turn(8));
  expect(ids()).toEqual(['cardio:8', 'neuro:5', 'cardio:3', 'cardio:2']);
  expect(archive.get()?.[2]?.a).toBe('答得更长');

  // The record disappears from the screens even though the change can't be written.
  memory.failing = 'writes';
  await removeRecord('neuro:5');
  expect(ids()).toEqual(['cardio:8', 'cardio:3', 'cardio:2']);
  memory.failing = 'none';

  await clearArchive();
  expect(stored()).toEqual([]);
  expect(memory.texts.get('qv.qa.archive.seeded.v1')).toBe('1');
  // One more than the limit of 500, so the oldest, `cardio:1`, drops out.
  for (let id = 1; id <= 501; id++) await archiveTurn(cardio, turn(id));
  expect(archive.get()).toHaveLength(500);
  expect(archive.get()?.at(-1)?.id).toBe('cardio:2');
});

it('keeps the archived answers if the storage can’t be read at first', async () => {
  vi.resetModules();
  const fresh = await import('./archive');
  // The reset also renews the storage module. The fresh archive uses this copy, not the `memory`
  // imported at the top.
  const { memory: disk } = await import('#/platform/testing/storage');
  disk.texts.set(KEY, JSON.stringify([toRecord(cardio, turn(1))]));
  disk.failing = 'reads';
  expect(await fresh.loadArchive()).toEqual([]);
  disk.failing = 'none';
  // Loads again after the failed read, so the stored record is merged instead of overwritten.
  await fresh.archiveTurn(cardio, turn(2));
  expect(JSON.parse(disk.texts.get(KEY)!)).toMatchObject([{ id: 'cardio:2' }, { id: 'cardio:1' }]);
});

// Applies to all tests above, although it stands last.
beforeEach(() => memory.clear());
