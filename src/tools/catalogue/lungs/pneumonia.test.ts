import { expect, test } from 'vitest';
import { PNEUMONIA } from './pneumonia';

const [curb65] = PNEUMONIA;

test.each([
  ['00000', 0, 'ok'],
  ['00001', 1, 'ok'],
  ['10001', 2, 'warn'],
  ['10101', 3, 'high'],
])('CURB-65 of %s is %d', (points, value, level) => {
  const [c, u, rr, bp, age] = points;
  expect(curb65?.compute({ c, u, rr, bp, age })).toMatchObject({ primary: { value }, level });
});
