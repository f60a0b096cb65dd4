/*
 * Checks the body-size calculators, partly by calling `compute` directly and partly with tables of
 * input strings, with many rows placed on or beside a limit.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { BODY_SIZE } from './bodySize';

const { cases, tool } = testing(BODY_SIZE);
const bsa = tool('bsa');
const ibw = tool('ibw');

// 180 cm and 80 kg give √(180 × 80 / 3600) = 2 by the Mosteller formula.
test.each([
  ['170', '70', 1.82, '1.81 m²'],
  ['180', '80', 2, '2 m²'],
])('the body surface is right by both formulas: %s cm, %s kg', (height, weight, value, duBois) => {
  expect(bsa.compute({ height, weight })).toMatchObject({ primary: { value }, lines: [{ v: duBois }] });
});

// `toMatchObject` compares array lengths, so the empty list proves that no adjusted weight or
// caution appears without a weight.
test.each([
  [{ height: '170', sex: 'M' }, 65.9, []],
  [{ height: '160', sex: 'F', weight: '90' }, 52.4, [{ k: '校正体重 AdjBW', v: '67.4 kg' }]],
])("the app calculates the right ideal body weight from a patient's height and sex: %o", (values, value, lines) => {
  expect(ibw.compute(values)).toMatchObject({ primary: { value }, lines });
});

// The regular expressions require the interpretation to follow a line that ends in kg directly,
// which shows that no caution stands between them.
cases('ibw', [
  ['height=100 sex=F weight=20', { error: '不适用' }],
  ['height=175 sex=M weight=45', 70.5, 'info', '60.3 kg\n注意：实际体重低于理想体重'],
  ['height=150 sex=F', 43.3, 'info', '注意：成人公式，不适用于儿童'],
  ['height=150 sex=F age=60', 43.3, 'info', /kg\nDevine/],
  ['height=175 sex=M weight=100', 70.5, 'info', /kg\nDevine/],
]);

// 59.9 kg at 180 cm is 18.49, which is displayed as 18.5 but still graded as underweight.
cases('bmi', [
  ['wt=59.9 ht=180', 18.5, 'info', '中国标准：偏瘦'],
  ['wt=70 ht=175', 22.9, 'ok'],
  ['wt=61.44 ht=160', 24, 'info', '中国标准：超重', 'WHO 标准：正常'],
  ['wt=112 ht=200', 28, 'warn', '中国标准：肥胖', 'WHO 标准：超重'],
  ['wt=70 ht=0', { error: '请填写体重与身高' }],
]);

cases('whr', [
  ['waist=90 hip=100 sex=m', '0.90', 'warn', '≥ 0.90 (男)'],
  ['waist=89.9 hip=100 sex=m', '0.90', 'ok'],
  ['waist=85 hip=100 sex=f', 0.85, 'warn', '≥ 0.85 (女)'],
  ['waist=85 hip=100', { error: '请填写腰围' }],
]);

// A waist of 600 cm is too wide for the ellipse, and 0.9 gives a negative index.
cases('bri', [
  ['waist=70 ht=170', '1.85', 'ok'],
  ['waist=90 ht=170', '3.93', 'warn'],
  ['waist=110 ht=170', '6.54', 'high'],
  ['waist=600 ht=170', { error: '非物理几何' }],
  ['waist=0.9 ht=170', { error: '非物理几何' }],
]);

// A waist of 34 cm at 175 cm gives 64 − 102.9, which is below 0 and is refused.
cases('rfm', [
  ['sex=1 height=170 waist=90', '38.2', 'high', '1.889'],
  ['sex=1 height=165 waist=70', '28.9', 'ok'],
  ['sex=0 height=190 waist=100', '26.0', 'high'],
  ['sex=0 height=175 waist=85', '22.8', 'warn'],
  ['sex=0 height=175 waist=34', { error: 'same units' }],
  ['height=175 waist=85', { error: 'Enter sex' }],
]);
