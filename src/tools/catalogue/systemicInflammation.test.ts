/*
 * Checks the SIRS verdict on both sides of the limit of two criteria, by calling `compute`
 * directly with answer codes.
 */
import { expect, test } from 'vitest';
import { SYSTEMIC_INFLAMMATION } from '#/tools/catalogue/systemicInflammation';

const [sirs] = SYSTEMIC_INFLAMMATION;

test.each([
  [{ temp: '1', hr: '0', rr: '0', wbc: '0' }, 1, 'ok', '<2 项：不符合 SIRS'],
  [{ temp: '1', hr: '0', rr: '0', wbc: '1' }, 2, 'warn', '≥2 项：符合 SIRS'],
])('SIRS of %o is %d', (answers, value, level, verdict) => {
  // With `?.`, a missing card gives undefined and fails the match.
  expect(sirs?.compute(answers)).toMatchObject({ primary: { value }, level, lines: [{ v: verdict }] });
});
