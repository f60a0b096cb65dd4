import { expect, test } from 'vitest';
import { ORGAN_FAILURE } from '#/tools/catalogue/organFailure';

const [sofa] = ORGAN_FAILURE;

test.each([
  ['420000', 6, 'ok', '较低'],
  ['430000', 7, 'warn', '中等'],
  ['443000', 11, 'warn', '中等'],
  ['444000', 12, 'high', '高分，病死率显著升高'],
])('SOFA of %s is %d', (points, value, level, hint) => {
  const [resp, coag, liver, cardio, cns, renal] = points;
  expect(sofa?.compute({ resp, coag, liver, cardio, cns, renal })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: hint }],
  });
});
