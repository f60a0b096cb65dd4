import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { BLOOD_PRESSURE } from './bloodPressure';

const { cases, tool } = testing(BLOOD_PRESSURE);
const map = tool('map');

test.each([
  ['120', '80', 93.3, 'ok'],
  ['90', '52', 64.7, 'warn'],
  ['89', '53', 65, 'ok'],
  ['91', '51.95', 65, 'warn'],
  ['80', '80', 80, 'ok'],
])(
  'the app calculates the mean arterial pressure and warns if the result is less than 65 mmHg: blood pressure %s/%s mmHg',
  (sbp, dbp, value, level) => {
    expect(map.compute({ sbp, dbp })).toMatchObject({ primary: { value }, level });
  },
);

test('a diastolic pressure above the systolic one is refused', () => {
  expect(map.compute({ sbp: '80', dbp: '90' })).toEqual({ error: '收缩压应不低于舒张压' });
});

cases('pulse_pressure', [
  ['sbp=140 dbp=80', 60, 'ok', '：43%'],
  ['sbp=250 dbp=189', 61, 'warn', '脉压增宽'],
  ['sbp=100 dbp=76', 24, 'warn', '脉压变窄'],
  ['sbp=100 dbp=75', 25, 'ok'],
  ['sbp=90 dbp=90', { error: '舒张压应低于收缩压' }],
]);

cases('coronary_perfusion', [
  ['dbp=62 pawp=12', '50', 'ok', '62 − 12'],
  ['dbp=52 pawp=12', '40', 'warn'],
  ['dbp=20 pawp=22', '-2', 'high'],
  ['dbp=60', { error: 'Enter DBP' }],
]);
