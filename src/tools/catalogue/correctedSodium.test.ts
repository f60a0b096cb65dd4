import { expect, test } from 'vitest';
import { CORRECTED_SODIUM } from '#/tools/catalogue/correctedSodium';

const [corrNa] = CORRECTED_SODIUM;

test.each([
  ['130', '30', 137, '140.6 mmol/L'],
  ['140', '5.55', 140, '140 mmol/L'],
  ['140', '2', 139, '138.5 mmol/L'],
])('sodium %s at a glucose of %s is %d', (na, glu, value, hillier) => {
  expect(corrNa?.compute({ na, glu })).toMatchObject({
    primary: { value },
    lines: [{ v: hillier }, { v: `${na} mmol/L` }],
  });
});
