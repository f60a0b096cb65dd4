import { expect, test } from 'vitest';
import type { AgentTurn } from '#/agents/ask/turns';
import { HOUR } from '#/core/time/durations';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { resultLink, valuesFor } from './calculatorLinks';

const NOW = Date.now();
const VALUES = { age: 60, sex: 'M', weight: 60, cr: 420 };
const FILLED = { age: '60', sex: 'M', weight: '60', scr: '420', scrUnit: 'umol' };
const turn = (fields: Partial<AgentTurn>) =>
  ({ id: NOW - HOUR, q: '', a: '', tools: null, params: VALUES, ...fields }) as AgentTurn;
const patient = (hoursAgo: number, id = 'p'): WardPatient => ({
  ...newPatient(id),
  vitalsAt: { cr: NOW - hoursAgo * HOUR, note: NOW },
});

test.each<[string, AgentTurn, WardPatient | null, object | '']>([
  ['the current patient’s own', turn({ pid: 'p' }), patient(5), FILLED],
  ['nobody’s on the ward', turn({}), null, FILLED],
  ['another patient’s', turn({ pid: 'p' }), patient(5, 'q'), ''],
  ['older than two hours', turn({ pid: 'p', id: NOW - 3 * HOUR }), patient(5), ''],
  ['from before the record’s last value', turn({ pid: 'p' }), patient(0.5), ''],
  ['of a creatinine that has risen', turn({ pid: 'p', person: { rising: true } }), patient(5), { rising: true }],
  ['in pregnancy', turn({ person: { maternity: 'preg' } }), null, { maternity: 'preg' }],
])('values that are %s open a calculator with them only if they hold', (_, answered, active, opened) => {
  const v = valuesFor('crcl', answered, active);
  expect(v && JSON.parse(v)).toEqual(opened);
});

test('a result leads to its calculator with its values, unless these mislead or are another’s', () => {
  const link = (answered: AgentTurn, key = 'crcl') =>
    decodeURIComponent(resultLink({ key, href: `/linchuang/${key}?v=1` }, answered, patient(5)));
  expect(link(turn({ pid: 'p' }))).toBe('/linchuang/crcl?v=1');
  expect(link(turn({}))).toBe('/linchuang/crcl');
  const rising = turn({ pid: 'p', person: { rising: true } });
  expect(valuesFor('renal_adjust', rising, patient(5))).toBe('{"rising":true}');
  expect([link(rising), link(rising, 'news2')]).toEqual(['/linchuang/crcl?v={"rising":true}', '/linchuang/news2?v=1']);
});
