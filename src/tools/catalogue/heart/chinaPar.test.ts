/*
 * Checks the China-PAR calculation against fixed figures, its refusal of unusable input, and the
 * rounding helper. Two base patients are spread into variants, so a row shows only what differs
 * from them.
 */
import { expect, test } from 'vitest';
import { computeChinaPar, round1 } from './chinaPar';

/**
 * The values are texts, as a form would deliver them. The woman's record mixes `true`, `1`, a
 * named region and an age with its unit, so these spellings are covered too.
 */
const MAN = { age: '55', sex: 'M', sbp: '130', tc: '5.0', hdl: '1.2', wc: '85' };
const WOMAN = {
  age: '60岁',
  sex: 'F',
  sbp: '140',
  bptx: true,
  tc: '5.5',
  hdl: '1.3',
  wc: '80',
  dm: 1,
  region: 'north',
};

// In the mg/dL row 5.0 × 38.6 = 193 and 1.2 × 38.6 = 46.32, hence the same result. In the last row
// city life and family history change nothing, because their coefficients for women are 0.
test.each([
  [MAN, 141.03, 4.132, 'low', 'ok'],
  [{ ...MAN, tc_unit: 'mmol/L' }, 141.03, 4.132, 'low', 'ok'],
  [{ ...MAN, tc_unit: 'mgdl', tc: '193', hdl: '46.32' }, 141.03, 4.132, 'low', 'ok'],
  [{ ...MAN, age: '60', sbp: '140', tc: '5.5', wc: '90' }, 141.601, 7.2, 'moderate', 'warn'],
  [WOMAN, 119.601, 14.44, 'high', 'high'],
  [{ ...WOMAN, urban: '1', fh: 'yes' }, 119.601, 14.44, 'high', 'high'],
])(
  'the China-PAR equation gives the published risk in both units of cholesterol: %o',
  (values, x, riskPct, band, level) => {
    expect(computeChinaPar(values)).toEqual({
      x: expect.closeTo(x, 2),
      riskPct: expect.closeTo(riskPct, 2),
      band,
      level,
    });
  },
);

test('the China-PAR equation refuses missing values and ages outside 20 to 85', () => {
  for (const age of ['20', '85']) expect(computeChinaPar({ ...MAN, age }).error).toBeUndefined();
  for (const wrong of [{ age: '19.9' }, { age: '85.1' }, { age: '' }, { sex: '' }, { wc: '0' }, { hdl: undefined }])
    expect(computeChinaPar({ ...MAN, ...wrong })).toEqual({ error: 'incomplete' });
});

test('the China-PAR risk is rounded to one decimal, and 0.25 becomes 0.3', () => {
  expect([22.986, 0.25].map(round1)).toEqual([23, 0.3]);
});
