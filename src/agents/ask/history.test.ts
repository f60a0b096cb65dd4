/*
 * Checks which earlier turns go along with the next question, depending on their age, patient,
 * origin and examination.
 */
import { expect, it } from 'vitest';
import { HOUR } from '#/core/time/durations';
import { dueText } from '#/workbench/reminders/due';
import { historyBefore } from './history';
import type { AgentTurn } from './turns';

const turn = (id: number, part: Partial<AgentTurn> = {}) => ({ id, q: '问', a: '答', mode: '', ...part }) as AgentTurn;

it('after two hours, an agent still remembers questions about patients on the ward, but no other questions', () => {
  const HOURS_LATER = 3 * HOUR;
  const sentWith = (next: Partial<AgentTurn>, ...turns: AgentTurn[]) =>
    historyBefore(turn(HOURS_LATER, next), turns, HOURS_LATER).map(({ q }) => q);
  // Ids are times in milliseconds: `old` is almost three hours before the next question, `recent`
  // exactly one.
  const [old, recent] = [1, HOURS_LATER - HOUR];
  expect(sentWith({}, turn(old, { q: '旧' }), turn(recent, { q: '新' }))).toEqual(['新']);
  const aboutWardPatient = [turn(old, { q: '旧', pid: 'p' }), turn(recent, { q: '新', pid: 'p' })];
  expect(sentWith({ pid: 'p' }, ...aboutWardPatient)).toEqual([`[${dueText(old, HOURS_LATER)}] 旧`, '新']);

  // An answer made on the device isn't sent.
  expect(sentWith({}, turn(recent, { mode: 'local' }))).toEqual([]);

  const workflow = '【工作流·带教复盘】';
  expect(sentWith({ q: workflow }, turn(recent))).toEqual([]);
  // The workflow question starts a new examination, so the turn before it is dropped.
  expect(sentWith({}, turn(recent), turn(recent + 1, { q: workflow }), turn(recent + 2))).toEqual([workflow, '问']);
});
