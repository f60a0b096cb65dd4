import { expect, test } from 'vitest';
import { DAY } from '#/core/time/durations';
import { newPatient, type WardPatient } from './patient';
import { patientAlerts } from './patientAlerts';
import { patientLabel, shortLabel } from './patientLabel';
import { onOxygen, patientParams, patientWithoutParams } from './patientParams';
import { diagnosisText, patientSentence, vitalsLine } from './patientTexts';
import { suggestAgents } from './suggestAgents';

const patient = (fields: Partial<WardPatient>) => ({ ...newPatient('p', 0), ...fields });

test('calculations use only plausible values of a patient', () => {
  const typed = patient({ age: '130', sex: 'M', vitals: { sbp: '121', dbp: '80', spo2: '101', hr: ' ', k: '4.1.' } });
  expect(patientParams(typed)).toEqual({ sex: 'M', sbp: 121, dbp: 80, map: 94 });
  expect(patientParams(patient({ specId: 'cardio', spec: { bnp: '900', fio2: '4' } }))).toEqual({ ntprobnp: 900 });
});

test.each([
  ['resp', { o2mode: '鼻导管' }, true],
  ['emergency', { o2mode: 'NIV' }, true],
  ['emergency', { o2mode: '未吸氧' }, false],
  ['resp', { fio2: '40' }, true],
  ['resp', { fio2: '21' }, false],
  ['ent', { o2mode: 'NIV' }, false],
  ['general', { o2mode: '鼻导管' }, false],
])(
  "the app reads from the answers on a patient's form whether the patient gets oxygen: %s form with %j gives %s",
  (specId, spec, expected) => {
    expect(onOxygen(patient({ specId, spec }))).toBe(expected);
  },
);

test.each([
  ['', '8 月', 0.667],
  ['0', '2', 0.167],
  ['', '1岁3个月', 1.25],
  ['', '生后 5 天', 0.014],
  ['', '八个月', 0.667],
  ['', '两个半月', 0.208],
  ['', '2个多月', 0.167],
  ['', '二十八天', 0.077],
  ['', '十八个月', 1.5],
  ['', '一周岁半', 1.5],
  ['', '半个月', 0.042],
  ['', '七八个月', undefined],
  ['', '36+2 周', undefined],
  ['0', '新生儿', 0],
  ['3', '8 月', 3],
])(
  `the app turns a baby's typed age such as "8 months" into years: years field %j, months field %j, result %s`,
  (age, agem, years) => {
    const baby = patient({ age, specId: 'peds', spec: { agem }, vitals: { hr: '160', rr: '45', sbp: '75' } });
    expect([patientParams(baby).age, patientAlerts(baby)]).toEqual([years, []]);
  },
);

test.each([
  ['2天', 25, '8床 · 27天女', 0.074],
  ['3周', 0, '8床 · 3周女', 0.058],
  ['8', 0, '8床 · 8月女', 0.667],
  ['8 月', 26, '8床 · 8月女', 0.738],
  ['8 月', 70, '8床 · 10月女', 0.859],
  ['快满月', 9, '8床 · 快满月女', undefined],
])("a baby's age grows with the days: %s is shown %i days later as %s", (agem, days, label, years) => {
  const typedAt = new Date().setHours(23, 0, 0, 0) - days * DAY;
  const baby = patient({ alias: '8床', sex: 'F', specId: 'peds', spec: { agem }, vitalsAt: { agem: typedAt } });
  expect([patientLabel(baby), patientParams(baby).age]).toEqual([label, years]);
  expect(patientSentence(baby)).toContain(`月龄：${label.slice(5, -1)}`);
});

test("a question to an AI agent contains the patient's vital signs, but not the bed number", () => {
  const ill = patient({ alias: '12床', age: ' 5 ', sex: 'F', dx: '肺炎', o2: 'o2', plan: '抗感染' });
  ill.vitals = { sbp: '120', hr: '88', temp: '37.256', gcs: '15', inr: '1.2' };
  ill.safety.cr = '90';
  const rest = '心率 88 次/分，体温 37.26℃，GCS 15，INR 1.2，吸氧中，肌酐 90 µmol/L';
  expect(patientLabel(ill)).toBe('12床 · 5岁女');
  expect(vitalsLine(ill)).toBe(`SBP 120，${rest}`);
  expect(patientSentence(patientWithoutParams(ill, ['age', 'sbp']))).toBe(
    `在管患者：女，诊断/主诉：肺炎，${rest}。目前问题/计划：抗感染。`,
  );
  expect([vitalsLine(patient({ vitals: { dbp: '80' } })), patientSentence(patient({}))]).toEqual([
    '舒张压 80 mmHg',
    '',
  ]);
});

test('two ward patients with the same bed number are shown with their age and sex', () => {
  const bed = (id: string, alias: string, part: Partial<WardPatient> = {}) => ({ ...patient({ alias, ...part }), id });
  const ward = [
    bed('a', '3床', { age: '82', sex: 'M' }),
    bed('b', '3床 ', { age: '30', sex: 'F' }),
    bed('c', '5床', { age: '60', sex: 'M' }),
    bed('d', '5床', { status: 'out' }),
    bed('e', ''),
  ];
  expect(ward.map(one => shortLabel(one, ward))).toEqual(['3床 · 82岁男', '3床 · 30岁女', '5床', '5床', '未命名']);
});

test('an old systolic pressure is shown with its date, and is not combined with a new diastolic pressure', () => {
  const now = new Date(2026, 2, 26, 3).getTime();
  const old = new Date(2026, 2, 20, 9).getTime();
  const bleeding = patient({ vitals: { sbp: '95', dbp: '40', hr: '80' }, vitalsAt: { sbp: old, dbp: now, hr: old } });
  expect(vitalsLine(bleeding, now)).toBe('BP 95/40（收缩压 3/20 09:00）；[3/20 09:00] 心率 80 次/分');
  expect(patientParams(bleeding, now)).toEqual({ dbp: 40 });
});

test('a diastolic pressure above the systolic one is shown as doubtful, and calculations ignore it', () => {
  const vitals = { sbp: '92', dbp: '148' };
  const now = Date.now();
  const measured = (dbpAt: number) => patient({ vitals, vitalsAt: { sbp: now, dbp: dbpAt } });
  expect(vitalsLine(measured(now), now)).toBe('SBP 92，舒张压 148 mmHg（请核对）');
  expect(patientParams(measured(now), now)).toEqual({ sbp: 92 });
  expect(vitalsLine(measured(now - DAY / 2), now)).toMatch(/^BP 92\/148（舒张压 .+）$/);
});

test.each([
  ['多发性骨髓瘤', '多发性骨髓瘤，高钙血症', '多发性骨髓瘤，高钙血症'],
  ['其他', '高钙血症', '高钙血症'],
  ['其他', ' ', '其他'],
  ['肺炎', '高钙血症', '肺炎，高钙血症'],
])('the selected diagnosis is left out if the typed one says the same: %s and "%s"', (dxType, dx, text) => {
  expect(diagnosisText(patient({ dxType, dx }))).toBe(text);
});

test('the suggested agents fit the patient, and the emergency agent comes first for a critical value', () => {
  expect(suggestAgents(patient({ specId: 'peds', age: '3', dx: 'copd' })).slice(0, 3)).toEqual([
    'peds',
    'resp',
    'emergency',
  ]);
  expect(suggestAgents(patient({ specId: 'cardio', vitals: { k: '6.8' } })).slice(0, 2)).toEqual([
    'emergency',
    'cardio',
  ]);
});
