import { expect, it } from 'vitest';
import { HOUR } from '#/core/time/durations';
import { dueText } from '#/workbench/reminders/due';
import { historyBefore } from './history';
import type { AgentTurn } from './turns';

const turn = (id: number, part: Partial<AgentTurn> = {}) => ({ id, q: '问', a: '答', mode: '', ...part }) as AgentTurn;

it('reminds the service of the last two hours, of all that was said of a ward patient, and of one examination', () => {
  const HOURS_LATER = 3 * HOUR;
  const before = (next: Partial<AgentTurn>, ...turns: AgentTurn[]) =>
    historyBefore(turn(HOURS_LATER, next), turns, HOURS_LATER).map(({ q }) => q);
  const [old, recent] = [1, HOURS_LATER - HOUR];
  expect(before({}, turn(old, { q: '旧' }), turn(recent, { q: '新' }))).toEqual(['新']);
  const hers = [turn(old, { q: '旧', pid: 'p' }), turn(recent, { q: '新', pid: 'p' })];
  expect(before({ pid: 'p' }, ...hers)).toEqual([`[${dueText(old, HOURS_LATER)}] 旧`, '新']);

  expect(before({}, turn(recent, { mode: 'local' }))).toEqual([]);

  const workflow = '【工作流·带教复盘】';
  expect(before({ q: workflow }, turn(recent))).toEqual([]);
  expect(before({}, turn(recent), turn(recent + 1, { q: workflow }), turn(recent + 2))).toEqual([workflow, '问']);
});
