import { expect, test } from 'vitest';
import type { TurnValues } from '#/agents/ask/turns';
import { EMPTY_WB } from '#/workbench/document/workbenchDoc';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { answerSubjectNotice } from './answerSubjectNotice';

const patient = (id: string, part: Partial<WardPatient>): WardPatient => ({ ...newPatient(id), ...part });
const PATIENTS = [
  patient('14', { alias: '14床钱国强', age: '74', sex: 'M' }),
  patient('2', { alias: '2床' }),
  patient('left', { alias: '2床', age: '81', sex: 'F', status: 'out' }),
];
const HIS: TurnValues = { pid: '14', prefix: '74岁男，K⁺ 6.8。' };
const STRANGERS: TurnValues = { prefix: '', params: { age: 30, sex: 'F' } };

test.each<[string, TurnValues, activeId: string, line?: string]>([
  ['the next patient', HIS, '2', '这条回答按 14床钱国强 的资料，不是当前患者的'],
  ['the patient himself', HIS, '14'],
  ['nobody', HIS, '', '这条回答按 14床钱国强 的资料'],
  ['the next one in her bed', { ...HIS, pid: 'left' }, '2', '这条回答按 2床 · 81岁女 的资料，不是当前患者的'],
  ['another than who was deleted', { ...HIS, pid: '?' }, '2', '这条回答按所问患者的资料，不是当前患者的'],
  ['nobody, as with the ward unread', { ...HIS, pid: '?' }, ''],
  ['another than a stranger', STRANGERS, '2', '这条回答按所问患者的资料，不是当前患者的'],
  ['nobody, after a stranger', STRANGERS, ''],
  ['anybody, after a general question', { prefix: '' }, '2'],
  ['anybody, after one at the maternity desk', { prefix: '', params: { sex: 'F' } }, '2'],
])('with %s in view an answer says whose values it went with: %j %s %s', (_, turn, activeId, line) => {
  const whose = answerSubjectNotice(turn, { ...EMPTY_WB, patients: PATIENTS, activeId });
  expect(whose?.line).toBe(line);
  if (whose) expect(line).toContain(whose.by);
});
