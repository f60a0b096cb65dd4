import { expect, test } from 'vitest';
import { TRANSIENT_ISCHAEMIC_ATTACK } from '#/tools/catalogue/transientIschaemicAttack';

const [abcd2] = TRANSIENT_ISCHAEMIC_ATTACK;

test.each([
  ['10200', 3, 'ok', '低危（0–3）'],
  ['00220', 4, 'warn', '中危（4–5）'],
  ['10220', 5, 'warn', '中危（4–5）'],
  ['11220', 6, 'high', '高危（6–7）'],
])('ABCD² of %s is %d', (points, value, level, risk) => {
  const [age, bp, cl, dur, dm] = points;
  expect(abcd2?.compute({ age, bp, cl, dur, dm })).toMatchObject({ primary: { value }, level, lines: [{ v: risk }] });
});
