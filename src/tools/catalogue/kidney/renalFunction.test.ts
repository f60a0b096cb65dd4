/*
 * Checks the kidney function calculators: eGFR by several equations, creatinine clearance and the
 * kinetic estimate. Direct calls to compute cover units, sexes and the creatinine limits, where
 * single properties or whole results are compared, and the cases tables cover the rest.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { RENAL_FUNCTION } from './renalFunction';

const { cases, tool } = testing(RENAL_FUNCTION);
const egfr = tool('egfr');
const crcl = tool('crcl');

const UNIT_ERROR = /^请确认肌酐单位/;

test.each([
  [{ scr: '80', age: '60', sex: 'M' }, 97.1, 'ok', 'G1（≥90）'],
  [{ scr: '80', age: '60', sex: 'F' }, 72.7, 'ok', 'G2（60–89）'],
  [{ scr: '1.0', scrUnit: 'mgdl', age: '60', sex: 'M' }, 86.2, 'ok', 'G2（60–89）'],
])('the eGFR and its CKD stage are right for both sexes and units: %o, eGFR %d', (values, value, level, stage) => {
  expect(egfr.compute(values)).toMatchObject({ primary: { value }, level });
  expect(egfr.compute(values)).toHaveProperty('lines.1.v', stage);
});

// Clearance falls with 140 minus age, so age 140 gives exactly 0 and is still a result. Age 150
// would be negative, and a later row expects an error for it.
test.each([
  [{ age: '60', weight: '70', scr: '80', sex: 'M' }, 85.9, 'ok'],
  [{ age: '60', weight: '70', scr: '80', sex: 'F' }, 73.1, 'ok'],
  [{ age: '140', weight: '70', scr: '80', sex: 'M' }, 0, 'high'],
])('the creatinine clearance is right for both sexes: %o, clearance %d', (values, value, level) => {
  expect(crcl.compute(values)).toMatchObject({ primary: { value }, level });
});

test('a creatinine that is impossible in the chosen unit is refused, and an unusual one gets a warning', () => {
  const patient = { age: '60', weight: '70', sex: 'M' };
  // Without a unit the value is read as μmol/L, so 1.0 is refused as a likely mg/dL figure. The
  // other values lie just outside the accepted range of their unit.
  for (const [scr, scrUnit] of [
    ['1.0', undefined],
    ['9.9', 'umol'],
    ['2650.1', 'umol'],
    ['0.09', 'mgdl'],
    ['30.1', 'mgdl'],
  ]) {
    expect(egfr.compute({ ...patient, scr, scrUnit }).error).toMatch(UNIT_ERROR);
    expect(crcl.compute({ ...patient, scr, scrUnit }).error).toMatch(UNIT_ERROR);
  }
  // A flagged value is still calculated, but the first line becomes a warning instead of naming
  // the creatinine used. The as const keeps each row a tuple, so scr stays a string and flagged a
  // boolean.
  for (const [scr, scrUnit, flagged] of [
    ['10', 'umol', true],
    ['24.9', 'umol', true],
    ['25', 'umol', false],
    ['1300', 'umol', false],
    ['1800', 'umol', true],
    ['0.29', 'mgdl', true],
    ['0.3', 'mgdl', false],
    ['15', 'mgdl', false],
    ['20', 'mgdl', true],
  ] as const) {
    const result = crcl.compute({ ...patient, scr, scrUnit });
    expect(result).toHaveProperty('lines.0.k', flagged ? '注意' : '所用肌酐');
  }
});

// toEqual compares the whole object, so an error must come without a value or level.
test.each([
  { scr: '', age: '60', sex: 'M' },
  { scr: '80', age: '0', sex: 'M' },
  { scr: 'x', age: '60', sex: 'M' },
  { scr: '80', age: '60' },
])('the eGFR calculator shows an error if the creatinine, age or sex is missing or invalid: %o', values =>
  expect(egfr.compute(values)).toEqual({ error: '请填写血肌酐、年龄并选择性别' }),
);

cases('egfr', [
  ['scr=90 age=6 sex=M', { error: '本公式仅适用于 ≥18 岁；儿童请用「Schwartz 儿童 eGFR」' }],
  ['scr=90 age=17.9 sex=M', { error: '≥18 岁' }],
  ['scr=90 age=18 sex=M', 109.5, 'ok'],
]);

// (140 − 80) × 46.8 / (72 × 1.3) is exactly 30, which tests the limit itself.
cases('crcl', [
  ['age=80 weight=46.8 scr=1.3 scrUnit=mgdl sex=M', 30, 'warn'],
  ['age=150 weight=70 scr=80 sex=M', { error: '请填写年龄、体重、血肌酐并选择性别' }],
  ['age=12 weight=55 scr=90 sex=M', { error: 'Schwartz' }],
]);

cases('schwartz', [
  ['ht=110 scr=44', 91, 'ok'],
  ['ht=100 scr=44', 83, 'info'],
  ['ht=100 scr=88.4', 41, 'warn'],
  ['ht=100 scr=176.8', 21, 'high'],
  ['ht=100 scr=0', { error: '请填写身高' }],
]);

// In the first row maxd=0 is replaced by 1.5, which gives 90 / 1.75 × (1 − 24 × 0.5 / (12 × 1.5))
// = 17.1. In the third the same formula is negative and the result is held at 0.
cases('kegfr', [
  ['base_cr=1 base_gfr=90 cr1=1.5 cr2=2 hours=12 maxd=0', '17.1', 'high', '1.75 mg/dL', '1.5 mg/dL/d'],
  ['base_cr=1 base_gfr=90 cr1=2 cr2=1 hours=24 maxd=1', '120.0', 'ok'],
  ['base_cr=1 base_gfr=90 cr1=1 cr2=3 hours=12', '0.0', 'high', '按 0 计'],
  ['base_cr=1 base_gfr=90 cr1=1 cr2=3', { error: '请输入' }],
]);

// Sex may be left out here, and the result is then the one without the female factor.
cases('mdrd', [
  ['scr=1.2 age=60', '61.8', 'ok'],
  ['scr=1.2 age=60 sex=f', '45.8', 'warn'],
  ['scr=1.2 age=17.9', { error: '≥18 岁' }],
]);

cases('egfr_cysc', [
  ['cysc=2 age=70 sex=m', '30', 'high'],
  ['cysc=0.4 age=50 sex=f', '143', 'ok'],
  ['cysc=1 age=60', { error: 'and sex' }],
  ['cysc=1 age=0.5 sex=f', { error: 'Schwartz' }],
]);
