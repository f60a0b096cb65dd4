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
  ['not just after typing', at(1, 8), {}, {}, ''],
  ['not on the same evening', at(1, 22), {}, {}, ''],
  ['signs from the evening before', at(2, 8), { vitalsAt: timed(at(1, 16, 30)) }, {}, '体征'],
  ['signs from the morning before, at 5 o’clock', at(2, 5), {}, {}, '体征'],
  ['only breathing and GCS are from yesterday', at(2, 9), { vitalsAt: LEFT }, {}, '呼吸、GCS'],
  ['only the GCS, because breathing was typed again', at(2, 9), { vitalsAt: LEFT }, { rr }, 'GCS'],
  ['not if both were typed again', at(2, 9), { vitalsAt: LEFT }, { rr, gcs }, ''],
  ['a GCS that was emptied for a new value', at(2, 9), { vitalsAt: LEFT }, { rr, gcs: '' }, 'GCS'],
  ['not for the diastolic pressure', at(2, 9), { vitalsAt: { ...timed(at(2, 9)), dbp: at(1, 8) } }, {}, ''],
  ['signs without a temperature', at(2, 9), { vitals: { ...WELL, temp: '' }, vitalsAt: LEFT }, {}, '呼吸、GCS'],
  ['signs from three weeks ago', at(22, 8), {}, {}, '体征'],
  ['not for signs without a time', at(22, 8), { vitalsAt: {} }, {}, ''],
  ['not without a GCS', at(2, 9), { vitals: { ...WELL, gcs: '' } }, {}, ''],
  ['not without vital signs', at(22, 8), { vitals: { k: '4' }, vitalsAt: { k: at(1, 8) } }, {}, ''],
  ['not for a discharged patient', at(2, 9), { status: 'out' }, {}, ''],
  ['not for a child', at(2, 9), { age: '15' }, {}, ''],
  ['not for a child of unknown age', at(2, 9), { age: '', specId: 'peds' }, {}, ''],
  ['not for a pregnant woman', at(2, 9), { age: '30', sex: 'F', dx: '孕 30 周，肺炎' }, {}, ''],
])('the app asks the doctor to measure old vital signs again: %s', (_, now, fields, retyped, names) => {
  const patient = { ...newPatient('p', 0), age: '60', vitals: WELL, vitalsAt: YESTERDAY, ...fields };
  expect(agingSignsHint(patient, retyped, now)).toBe(
    names && `${names}较久没更新，满一天后不再计分；复测没变也请重填。`,
  );
});
