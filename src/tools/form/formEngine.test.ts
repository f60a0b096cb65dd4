import { expect, test } from 'vitest';
import { number, select } from '#/tools/kit/fields';
import { visibleInputs } from '#/tools/kit/visibleInputs';
import { normalizeDecimalInput, normalizeValsForCompute, pruneHiddenVals, toolHasUlnInput } from './formEngine';

test.each([
  ['1,500', '1500'],
  ['1,50', '1.50'],
  [',5', '0.5'],
  ['-,5', '-0.5'],
  ['1 234,5', '1234.5'],
  ['1\u00a0234,5', '1234.5'],
  ['1 2345', '1 2345'],
  [' 12.5 ', '12.5'],
  ['−3', '-3'],
  [' 1.2.3 ', ' 1.2.3 '],
  ['', ''],
  ['  ', '  '],
  ['0,500', '0.500'],
])('the app understands a number that the doctor types with commas or spaces: %j becomes %j', (text, plain) =>
  expect(normalizeDecimalInput(text)).toBe(plain),
);

test('a comma in a French form is always a decimal mark', () =>
  expect(normalizeDecimalInput('1,500', 'fr')).toBe('1.500'));

const CHAIN = [
  select('mode', '方式', [
    ['dxa', 'DXA'],
    ['qct', 'QCT'],
  ]),
  select('grp', '人群', [['old', '老年']], { when: { mode: ['dxa'] } }),
  number('t', 'T 值', { when: { grp: ['old'] } }),
  number('extra', '附加', { when: { elsewhere: [''] } }),
];

test('a question that depends on a hidden question is hidden, too', () => {
  const values = { mode: 'qct', grp: 'old', t: '-2.5', other: '1' };
  expect(visibleInputs(CHAIN, values).map(input => input.key)).toEqual(['mode', 'extra']);
  expect(pruneHiddenVals(CHAIN, values)).toEqual({ mode: 'qct', other: '1' });
  expect(visibleInputs(CHAIN, { ...values, mode: 'dxa' })).toHaveLength(4);
});

test('questions that depend on each other cause no endless loop', () => {
  const circle = [number('a', 'A', { when: { b: ['1'] } }), number('b', 'B', { when: { a: ['1'] } })];
  expect(visibleInputs(circle, { a: '1', b: '1' })).toHaveLength(2);
  expect(visibleInputs(circle, { a: '1' })).toHaveLength(0);
});

test('typed values are converted to the units that the calculator uses', () => {
  const weight = [number('weight', '体重'), select('dose', '剂量', [['0,5', '半量']])];
  expect(normalizeValsForCompute({ weight: '130', weightUnit: 'jin', dose: '0,5' }, weight)).toEqual({
    weight: '65',
    dose: '0,5',
  });
  expect(normalizeValsForCompute({ weight: '130', weightUnit: 'jin' }, [])).toEqual({ weight: '130' });
  const hb = [number('hb', '血红蛋白', { unit: 'g/L' })];
  expect(normalizeValsForCompute({ hb: '12', hbUnit: 'gdl' }, hb)).toEqual({ hb: '120' });
  expect(normalizeValsForCompute({ hb: '12' }, hb)).toEqual({ hb: '12' });
  const banded = [select('hb', '血红蛋白', [['4', '120–159 (4)']])];
  expect(normalizeValsForCompute({ hb: '4', hbUnit: 'gdl' }, banded)).toEqual({ hb: '4' });
});

test('only a field with the key `uln` counts as the upper limit of normal', () =>
  expect([[number('uln', 'ULN')], [number('altUln', 'ULN')], undefined].map(toolHasUlnInput)).toEqual([
    true,
    false,
    false,
  ]));

test.each([
  ['36+5', '36.7143'],
  ['30周5', '30.7143'],
  ['28w3d', '28.4286'],
  ['28+3W', '28.4286'],
  ['33.5周', '33.5'],
  ['31周+5天', '31.7143'],
  ['36+', '36'],
  ['36+7', '36+7'],
  ['36.5', '36.5'],
])('a gestational age in weeks and days is converted to weeks: %s is %s', (ga, weeks) => {
  const inputs = [number('ga', '出生胎龄', { unit: '周' })];
  expect(normalizeValsForCompute({ ga }, inputs)).toEqual({ ga: weeks });
  expect(normalizeValsForCompute({ ga: '28+3', gad: '3' }, inputs).ga).toBe('28+3');
  expect(normalizeValsForCompute({ ga: '28周', gad: '3' }, inputs).ga).toBe('28');
});
