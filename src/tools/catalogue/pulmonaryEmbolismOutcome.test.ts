/*
 * Holds five sPESI answers at zero and varies only oxygen saturation, to show that one point is
 * enough to move a patient from low to high risk.
 */
import { expect, test } from 'vitest';
import { PULMONARY_EMBOLISM_OUTCOME } from '#/tools/catalogue/pulmonaryEmbolismOutcome';

const [spesi] = PULMONARY_EMBOLISM_OUTCOME;

test.each([
  ['0', 0, 'ok', /^0 分：低危/],
  ['1', 1, 'warn', /^≥1 分：高危/],
])('a saturation scored %s alone decides the risk', (spo2, value, level, hint) => {
  const others = { age: '0', ca: '0', cp: '0', hr: '0', sbp: '0' };
  // The value is compared as a number, and the one-element `lines` array also requires that
  // exactly one line is returned.
  expect(spesi?.compute({ ...others, spo2 })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: expect.stringMatching(hint) }],
  });
});
