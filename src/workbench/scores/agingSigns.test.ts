import { expect, test } from 'vitest';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { agingSignsHint } from './agingSigns';

const at = (day: number, hour: number, minute = 0) => new Date(2026, 0, day, hour, minute).getTime();
const WELL = { rr: '20', spo2: '97', sbp: '120', dbp: '75', hr: '80', temp: '36.8', gcs: '15' };
const timed = (time: number, vitals: object = WELL) => Object.fromEntries(Object.keys(vitals).map(key => [key, time]));

const { rr, gcs, ...ROUND } = WELL;
const YESTERDAY = timed(at(1, 8));
const LEFT = { ...YESTERDAY, ...timed(at(2, 9), ROUND) };

test.each<[string, number, Partial<WardPatient>, Record<string, string>, string]>([
  ['just typed', at(1, 8), {}, {}, ''],
  ['at the end of the day', at(1, 22), {}, {}, ''],
  ['of the evening before', at(2, 8), { vitalsAt: timed(at(1, 16, 30)) }, {}, '体征'],
  ['an early round', at(2, 5), {}, {}, '体征'],
  ['breathing and consciousness left as they were', at(2, 9), { vitalsAt: LEFT }, {}, '呼吸、GCS'],
  ['one of them typed again', at(2, 9), { vitalsAt: LEFT }, { rr }, 'GCS'],
  ['both typed again', at(2, 9), { vitalsAt: LEFT }, { rr, gcs }, ''],
  ['one emptied for a new value', at(2, 9), { vitalsAt: LEFT }, { rr, gcs: '' }, 'GCS'],
  ['only the diastolic pressure left', at(2, 9), { vitalsAt: { ...timed(at(2, 9)), dbp: at(1, 8) } }, {}, ''],
  ['never a temperature', at(2, 9), { vitals: { ...WELL, temp: '' }, vitalsAt: LEFT }, {}, '呼吸、GCS'],
  ['three weeks later', at(22, 8), {}, {}, '体征'],
  ['values without a time', at(22, 8), { vitalsAt: {} }, {}, ''],
  ['never a GCS', at(2, 9), { vitals: { ...WELL, gcs: '' } }, {}, ''],
  ['no signs', at(22, 8), { vitals: { k: '4' }, vitalsAt: { k: at(1, 8) } }, {}, ''],
  ['no longer in care', at(2, 9), { status: 'out' }, {}, ''],
  ['a child', at(2, 9), { age: '15' }, {}, ''],
  ['a child of unknown age', at(2, 9), { age: '', specId: 'peds' }, {}, ''],
  ['a pregnant woman', at(2, 9), { age: '30', sex: 'F', dx: '孕 30 周，肺炎' }, {}, ''],
])('signs that are not measured again are called for: %s', (_, now, fields, retyped, names) => {
  const patient = { ...newPatient('p', 0), age: '60', vitals: WELL, vitalsAt: YESTERDAY, ...fields };
  expect(agingSignsHint(patient, retyped, now)).toBe(names && `${names}未更新，满一天不计分；复测没变也请重填。`);
});
