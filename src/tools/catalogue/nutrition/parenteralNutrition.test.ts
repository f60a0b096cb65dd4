import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { PARENTERAL_NUTRITION } from './parenteralNutrition';

const { cases, tool } = testing(PARENTERAL_NUTRITION);
const nutrition = tool('pn_formula');

test.each([
  ['stable', '48–90 g/日（0.8–1.5 g/kg）'],
  ['crit', '72–120 g/日（1.2–2 g/kg）'],
  ['burn', '90–120 g/日（1.5–2 g/kg）'],
])("the protein of parenteral nutrition depends on the patient's condition: %s", (stress, protein) => {
  expect(nutrition.compute({ weight: '60', stress })).toMatchObject({
    primary: { value: '1500–1800', unit: 'kcal/日' },
    lines: {
      1: { v: protein },
      2: { v: '1500–1800 mL/日（25–30，可至 40 mL/kg）' },
      3: { v: '≤ 60 g/日（≤1 g/kg；最低 0.5–1 防必需脂肪酸缺乏）' },
    },
  });
});

cases('pn_formula', [
  ['weight=10 stress=stable', { error: '仅适用于成人' }],
  ['weight=20 stress=stable', '500–600', 'warn', 'kcal/日\n注意：仅适用于成人'],
  ['weight=40 stress=stable', '1000–1200', 'info'],
  ['weight=100 stress=stable', '2500–3000', 'info'],
  ['weight=101 stress=stable', '2525–3030', 'warn', '注意：肥胖者按实际体重会过量'],
]);
