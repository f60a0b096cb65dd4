import { expect, test } from 'vitest';
import { CREATININE_UNIT } from '#/tools/kit/creatinine';
import { number, select, yesNo } from '#/tools/kit/fields';
import type { ToolInput } from '#/tools/types';
import { fillSlots } from './fillSlots';
import { INPUT_ALIASES } from './patientForms';
import { slotsOf } from './slots';

const PARAMS = {
  age: 60,
  sex: 'F',
  cr: 88,
  glu: 6,
  na: 140,
  k: 4,
  hb: 130,
  plt: 200,
  map: 90,
  inr: 1,
  gcs: 13,
  temp: 37,
};

const filled = (inputs: ToolInput[], key = 'any') => fillSlots(slotsOf({ key, inputs }, INPUT_ALIASES), PARAMS);

test.each([
  ['scr', '血肌酐 SCr', 'μmol/L', '88'],
  ['glucose', '当前血糖（可选）', 'mmol/L', '6'],
  ['hb', '血红蛋白 (g/L)', undefined, '130'],
  ['plt', '血小板', '×10³/µL', '200'],
  ['temp', '核心体温', '°C', '37'],
  ['age', '年龄（40–79）', undefined, '60'],
  ['inr', 'INR(或 PT 比值)', undefined, '1'],
  ['scr', '血肌酐', 'mg/dL', undefined],
  ['cr', 'Serum creatinine (mg/dL)', undefined, undefined],
  ['scr', '血肌酐', undefined, undefined],
  ['glu', '血糖', undefined, undefined],
  ['hb', '血红蛋白', 'g/dL', undefined],
  ['age', '年龄（月）', undefined, undefined],
  ['na', '尿钠 Na⁺', 'mmol/L', undefined],
  ['k', '粪钾', 'mEq/L', undefined],
  ['glu', '空腹血糖', 'mmol/L', undefined],
  ['map', '平均气道压（MAP）', 'cmH₂O', undefined],
  ['temp', '母产时最高体温', '℃', undefined],
])('the field %s "%s" in %s gets %s', (key, label, unit, value) => {
  expect(filled([number(key, label, { unit })])[key]).toBe(value);
});

test('a creatinine sets the switch of its unit, and only a creatinine does', () => {
  expect(filled([number('scr', '血肌酐 Scr'), CREATININE_UNIT])).toEqual({ scr: '88', scrUnit: 'umol' });
  expect(filled([number('scr', '基线血肌酐'), CREATININE_UNIT])).toEqual({});
});

test('no number picks an option; the sex does, in either case', () => {
  const gcs = select('gcs', 'GCS', [['13', '6–8']]);
  const sex = select('sex', '性别', [
    ['m', '男'],
    ['f', '女'],
  ]);
  expect(filled([yesNo('inr', 'INR'), gcs, sex])).toEqual({ sex: 'f' });
});

test('a field known to mean something else stays empty whatever its label', () => {
  expect(filled([number('na', '钠', { unit: 'mmol/L' })], 'urine_anion_gap')).toEqual({});
});
