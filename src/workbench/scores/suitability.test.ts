import { expect, test } from 'vitest';
import { CLINICAL_TOOLS } from '#/tools/catalogue/wholeCatalogue';
import { slotsOf } from '#/tools/prefill/slots';
import { isSuitableFor } from './suitability';

test('the app does not fill in kidney function calculators for a patient on dialysis, because the result would be wrong', () => {
  const filled = [...CLINICAL_TOOLS.values()].filter(tool => {
    const asked = slotsOf(tool).map(({ param }) => param);
    return asked.includes('cr') && asked.includes('age') && isSuitableFor(tool.key, { age: 60, renal: 'dialysis' });
  });
  // APACHE II uses the creatinine only as a value, not to estimate the kidney function.
  expect(filled.map(({ key }) => key)).toEqual(['apache2']);
});

test.each<[toolKey: string, suitableYears: number[]]>([
  ['nrp', [0.05]],
  ['schwartz', [0.05, 0.1, 13, 14, 17]],
  ['anion_gap', [0.05, 0.1, 13, 14, 17, 18]],
  ['wells_pe', [14, 17, 18]],
  ['cha2ds2vasc', [18]],
])('the app fills in a calculator only for patients of the ages that it is made for: %s', (toolKey, suitableYears) => {
  expect([0.05, 0.1, 13, 14, 17, 18].filter(age => isSuitableFor(toolKey, { age }))).toEqual(suitableYears);
});
