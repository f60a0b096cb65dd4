import { expect, test } from 'vitest';
import { SERUM_CHEMISTRY } from '#/tools/catalogue/serumChemistry';

const [corrCa, anionGap, osm] = SERUM_CHEMISTRY;

test('calcium is corrected to an albumin of 40 g/L', () => {
  expect(corrCa?.compute({ ca: '2.1', alb: '30' })).toMatchObject({ primary: { value: 2.3 }, level: 'info' });
  expect(corrCa?.compute({ ca: '2.1', alb: '0' })).toEqual({ error: '请填写血总钙与白蛋白' });
});

test.each([
  [{ na: '140', cl: '104', hco3: '24' }, 12, 'info', []],
  [{ na: '140', cl: '103', hco3: '24' }, 13, 'warn', []],
  [{ na: '140', cl: '100', hco3: '24', alb: '20' }, 16, 'warn', [{ k: '白蛋白校正 AG', v: '21 mmol/L' }]],
  [{ na: '140', cl: '104', hco3: '24', alb: '20' }, 12, 'info', [{ k: '白蛋白校正 AG', v: '17 mmol/L' }]],
  [{ na: '140', cl: '104', hco3: '0' }, 36, 'warn', []],
])('anion gap of %o', (values, value, level, lines) => {
  expect(anionGap?.compute(values)).toMatchObject({ primary: { value }, level, lines });
});

test.each([
  [undefined, []],
  ['300', ['10 mOsm/kg']],
  ['300.1', ['10.1 mOsm/kg（>10，偏高）']],
  ['0', ['-290 mOsm/kg']],
])('osmolal gap for a measured %s', (measured, gaps) => {
  const result = osm?.compute({ na: '140', glu: '5', urea: '5', measured });
  expect(result).toMatchObject({ primary: { value: 290 }, level: 'info', lines: gaps.map(v => ({ v })) });
});
