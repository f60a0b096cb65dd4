import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { BODY_SIZE } from './bodySize';

const { cases, tool } = testing(BODY_SIZE);
const bsa = tool('bsa');
const ibw = tool('ibw');

test.each([
  ['170', '70', 1.82, '1.81 m²'],
  ['180', '80', 2, '2 m²'],
])('surface of %s cm and %s kg', (height, weight, value, duBois) => {
  expect(bsa.compute({ height, weight })).toMatchObject({ primary: { value }, lines: [{ v: duBois }] });
});

test.each([
  [{ height: '170', sex: 'M' }, 65.9, []],
  [{ height: '160', sex: 'F', weight: '90' }, 52.4, [{ k: '校正体重 AdjBW', v: '67.4 kg' }]],
])('ideal weight of %o', (values, value, lines) => {
  expect(ibw.compute(values)).toMatchObject({ primary: { value }, lines });
});

cases('ibw', [['height=100 sex=F weight=20', { error: '不适用' }]]);
