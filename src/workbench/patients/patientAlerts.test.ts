import { expect, test } from 'vitest';
import { HOUR } from '#/core/time/durations';
import { newPatient, type WardPatient } from './patient';
import { criticalAlertsSince, patientAlerts } from './patientAlerts';

test.each<[Partial<WardPatient>, string[]]>([
  [{ specId: 'obgyn', spec: { ga: '34', fhr: '70' } }, ['fhr']],
  [{ specId: 'obgyn', spec: { ga: '39', fhr: '70', delivery: '剖宫产', blood: '2500' } }, ['blood']],
  [{ specId: 'obgyn', dxType: '产后出血', vitals: { sbp: '170', dbp: '112' } }, ['bp']],
  [{ specId: 'obgyn', dxType: '早产', vitals: { sbp: '165' } }, ['bp']],
  [{ specId: 'obgyn', spec: { fhr: '45' } }, ['fhr']],
  [{ specId: 'icu', spec: { ga: '38', delivery: '剖宫产' }, vitals: { sbp: '165' } }, ['bp']],
  [{ specId: 'icu', dx: '产后出血，失血性休克', vitals: { sbp: '165' } }, ['bp']],
  [{ specId: 'icu', dx: '分娩新生儿后大出血', vitals: { hr: '150', sbp: '60' } }, ['sbp', 'hr']],
  [{ specId: 'icu', dx: '前次产后出血', vitals: { sbp: '165' } }, []],
  [{ specId: 'obgyn', spec: { fhr: '70', delivery: '剖宫产' }, vitalsAt: { delivery: 0 }, vitals: { sbp: '165' } }, []],
  [{ specId: 'peds', spec: { agem: '5天', bili: '450' } }, ['bili']],
  [{ specId: 'peds', dxType: '新生儿黄疸', spec: { gab: '34+2 周', bili: '350' } }, ['bili']],
  [{ specId: 'peds', spec: { agem: '5天', gab: '39 周', bili: '350' } }, []],
  [{ specId: 'emergency', spec: { agem: '5天', gab: '胎龄 27+4 周', bili: '190' } }, ['bili']],
  [{ specId: 'peds', dx: '早产儿，黄疸', spec: { agem: '5天', bili: '300' } }, ['bili']],
  [{ specId: 'peds', dx: '31周早产儿，黄疸', spec: { bili: '300' } }, ['bili']],
  [{ specId: 'icu', dx: '早产新生儿，RDS', vitals: { hr: '155', rr: '48', sbp: '60' } }, []],
  [{ specId: 'obgyn', dx: '顺产一足月儿，产后出血', vitals: { sbp: '70' } }, ['sbp']],
  [{ specId: 'general', dx: '新生儿黄疸', spec: { bili: '450' }, vitals: { hr: '155', rr: '48' } }, ['bili']],
  [{ specId: 'peds', spec: { agem: '40 小时', bili: '325' } }, ['bili']],
  [{ specId: 'peds', spec: { agem: '2天', bili: '325' } }, []],
  [{ specId: 'peds', spec: { agem: '8 月' }, vitals: { hr: '70' } }, ['hr']],
  [{ specId: 'endo', spec: { fbg: '2.1', ppg: '23' } }, ['fbg', 'ppg']],
  [{ specId: 'peds', vitals: { hr: '160', rr: '45', sbp: '75' } }, []],
  [{ vitals: { sbp: '95', dbp: '45' }, vitalsAt: { sbp: HOUR, dbp: 2 * HOUR } }, []],
  [{ vitals: { sbp: '92', dbp: '148' } }, []],
  [{ specId: 'obgyn', dxType: '早产', vitals: { sbp: '92', dbp: '148' } }, ['bp']],
  [{ dx: '慢阻肺急性加重', vitals: { spo2: '89' } }, []],
  [{ spec: { flag_copd: '1' }, vitals: { spo2: '89' } }, []],
  [{ dxType: '慢阻肺/哮喘', vitals: { spo2: '89' } }, ['spo2']],
])("a patient's critical values raise alerts: %j raises %j", (fields, keys) => {
  expect(patientAlerts({ ...newPatient('p', 0), ...fields }).map(({ key }) => key)).toEqual(keys);
});

test.each<[Partial<WardPatient>, before: string[], alerts: RegExp[]]>([
  [{ vitals: { k: '7.4', spo2: '82', hr: '80' } }, [], [/^K⁺ 7.4/, /^SpO₂ 82/]],
  [{ vitals: { k: '7.4', hr: '80' } }, ['k'], []],
  [{ vitals: { sbp: '80', dbp: '40' } }, ['sbp'], []],
  [{ dxType: '产后出血', vitals: { sbp: '170', dbp: '100' } }, [], [/^血压 170\/100/]],
  [{ dxType: '产后出血', vitals: { sbp: '170', dbp: '70' } }, ['sbp'], []],
  [{ dxType: '产后出血', vitals: { sbp: '170', dbp: '115' } }, ['sbp'], [/^舒张压 115/]],
])('only newly saved values raise new alerts: %j, with %j saved earlier, raises %j', (fields, before, alerts) => {
  const now = Date.now();
  const vitalsAt = Object.fromEntries(
    Object.keys(fields.vitals!).map(key => [key, before.includes(key) ? now - HOUR : now]),
  );
  const patient = { ...newPatient('p', 0, 'obgyn'), ...fields, vitalsAt };
  expect(criticalAlertsSince(patient, now).map(({ text }) => text)).toEqual(
    alerts.map(text => expect.stringMatching(text)),
  );
});
