/*
 * Covers the calcium, osmolality and sodium calculations, including blank and zero inputs.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ELECTROLYTES } from './correctedValues';

const { cases, tool } = testing(ELECTROLYTES);
const corrCa = tool('corr_ca');
const osm = tool('osm');
const corrNa = tool('corr_na');

test('calcium is corrected to an albumin of 40 g/L', () => {
  expect(corrCa.compute({ ca: '2.1', alb: '30' })).toMatchObject({ primary: { value: 2.3 }, level: 'info' });
  expect(corrCa.compute({ ca: '2.1', alb: '0' })).toEqual({ error: '请填写血总钙与白蛋白' });
});

// A blank measurement gives no gap line, but a typed 0 is used as a number and gives −290. The
// high mark starts only above 10.
test.each([
  [undefined, []],
  ['300', ['10 mOsm/kg']],
  ['300.1', ['10.1 mOsm/kg（>10，偏高）']],
  ['0', ['-290 mOsm/kg']],
])('osmolal gap for a measured %s', (measured, gaps) => {
  const result = osm.compute({ na: '140', glu: '5', urea: '5', measured });
  expect(result).toMatchObject({ primary: { value: 290 }, level: 'info', lines: gaps.map(v => ({ v })) });
});

// At a glucose of 2 the correction is negative, so the corrected sodium falls below the measured
// 140.
test.each([
  ['130', '30', 137, '140.6 mmol/L'],
  ['140', '5.55', 140, '140 mmol/L'],
  ['140', '2', 139, '138.5 mmol/L'],
])('sodium %s at a glucose of %s is %d', (na, glu, value, hillier) => {
  expect(corrNa.compute({ na, glu })).toMatchObject({
    primary: { value },
    lines: [{ v: hillier }, { v: `${na} mmol/L` }],
  });
});

// 289.6 − 279.6 must come out as exactly 10; the `$` in the pattern fails if the high mark
// follows.
cases('osm', [['na=135.1 glu=5 urea=4.4 measured=289.6', 279.6, 'info', /间隙：10 mOsm\/kg$/m]]);
