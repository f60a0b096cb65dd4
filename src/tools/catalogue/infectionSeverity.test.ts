/*
 * Checks the levels of two infection severity scores around the totals where they change.
 */
import { expect, test } from 'vitest';
import { INFECTION_SEVERITY } from '#/tools/catalogue/infectionSeverity';

/**
 * Taken by position, so the order of INFECTION_SEVERITY matters.
 */
const [curb65, qsofa] = INFECTION_SEVERITY;

/**
 * Answers '1' to as many leading keys as there are points and '0' to the rest: answers('rr sbp
 * ms', 2) gives rr=1, sbp=1, ms=0.
 */
const answers = (keys: string, points: number) =>
  Object.fromEntries(keys.split(' ').map((key, index) => [key, index < points ? '1' : '0']));

test.each([
  [0, 'ok'],
  [1, 'ok'],
  [2, 'warn'],
  [3, 'high'],
])('CURB-65 of %d is %s', (points, level) => {
  expect(curb65?.compute(answers('c u rr bp age', points))).toMatchObject({ primary: { value: points }, level });
});

test.each([
  [1, 'ok', /^<2 分/],
  [2, 'high', /^≥2 分/],
])('qSOFA of %d is %s', (points, level, hint) => {
  expect(qsofa?.compute(answers('rr sbp ms', points))).toMatchObject({
    level,
    lines: [{ v: expect.stringMatching(hint) }],
  });
});
