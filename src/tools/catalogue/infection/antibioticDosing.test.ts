/*
 * These cases fix the doses, intervals and warnings of the vancomycin and aminoglycoside
 * calculators. They sit mostly on both sides of a limit, where a wrong comparison or rounding step
 * would show.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import type { CalcSuccess } from '#/tools/types';
import { ANTIBIOTIC_DOSING } from './antibioticDosing';

const { cases, tool } = testing(ANTIBIOTIC_DOSING);
const vancomycin = tool('vanco_dose');
const aminoglycoside = tool('amino_dose');

// At 75 kg, 25 mg/kg is 1875 mg and rounds up to 2000. At 130 kg it is 3250 mg, which the maximum
// cuts to 3000.
test.each([
  ['70', '1750 mg', '1000–1500'],
  ['75', '2000 mg', '1250–1500'],
  ['130', '3000 mg', '2000–2500'],
])(
  'vancomycin doses depend on the weight, and the loading dose has a maximum: %s kg',
  (weight, loading, maintenance) => {
    const values = { weight, crcl: '90' };
    expect(vancomycin.compute({ ...values, needload: '1' })).toMatchObject({
      primary: { value: maintenance },
      lines: { length: 5, 0: { k: '负荷量', v: `${loading}（25 mg/kg，封顶 3000 mg）` } },
    });
    // Without an answer about the loading dose, its line is left out and the maintenance dose
    // moves to the first place.
    expect(vancomycin.compute(values)).toHaveProperty('lines.0.k', '维持单次');
  },
);

test.each([
  ['90', 'q8–12h', 'info'],
  ['89.9', 'q12h', 'info'],
  ['50', 'q12h', 'info'],
  ['49.9', 'q24h', 'warn'],
  ['20', 'q24h', 'warn'],
  ['0', '负荷后按血药浓度/TDM 给药（间隔不固定）', 'warn'],
])('the interval of vancomycin depends on the creatinine clearance: %s mL/min', (crcl, interval, level) => {
  const result = vancomycin.compute({ weight: '70', crcl });
  expect(result).toMatchObject({ level, lines: { 1: { k: '给药间隔', v: interval } } });
});

// The limit applies to the dose before rounding. At 76 kg, 20 × 76 × 3 = 4560 mg warns, although
// three rounded doses of 1500 mg make exactly 4500.
test.each([
  ['76', '90', true],
  ['75', '90', false],
  ['113', '50', true],
  ['112', '50', false],
  ['165', '49', false],
])('the vancomycin calculator warns if a day has more than 4500 mg: %s kg, %s mL/min', (weight, crcl, warns) => {
  const { lines } = vancomycin.compute({ weight, crcl }) as CalcSuccess;
  expect(lines.filter(({ warn }) => warn).map(({ k }) => k)).toEqual(warns ? ['每日上限'] : []);
});

// For 72 kg, 7 mg/kg is 504 mg and rounds to 500. For 65 kg, 15 mg/kg is 975 mg, already a
// multiple of 25.
test.each([
  ['gent', '72', 500, '500 mg（7 mg/kg，5–7 mg/kg）', '<1 mg/L（理想不可测）'],
  ['amik', '65', 975, '975 mg（15 mg/kg）', '<4 mg/L（理想不可测）'],
])(
  "the app calculates the dose of gentamicin or amikacin from the patient's weight: %s at %s kg",
  (drug, weight, value, dose, trough) => {
    expect(aminoglycoside.compute({ drug, weight, crcl: '60' })).toMatchObject({
      primary: { value },
      lines: { 0: { v: dose }, 2: { v: trough } },
    });
  },
);

test.each([
  ['60', 'q24h', 'info'],
  ['40', 'q36h', 'warn'],
  ['20', 'q48h', 'warn'],
])('the interval of gentamicin depends on the creatinine clearance: %s mL/min', (crcl, interval, level) => {
  const result = aminoglycoside.compute({ drug: 'gent', weight: '70', crcl });
  expect(result).toMatchObject({ level, lines: { 1: { v: interval } } });
});

// Zero is a valid clearance, but blank, negative and non-numeric text are not.
test.each(['', '-1', 'x'])('antibiotics get no dose without a valid creatinine clearance: "%s"', crcl => {
  expect(vancomycin.compute({ weight: '70', crcl })).toEqual({ error: '请填写体重与肌酐清除率(CrCl)' });
  expect(aminoglycoside.compute({ drug: 'gent', weight: '70', crcl })).toEqual({
    error: '请选择药物并填写给药体重与 CrCl',
  });
});

// At 6 kg, steps of 250 mg would round 90 and 120 mg to nothing, so the doses must stay exact.
cases('vanco_dose', [
  ['weight=6 crcl=90 needload=1', '90–120', 'info', '负荷量：150 mg'],
  ['weight=41 crcl=90', '500–750', 'info'],
]);

// Below a clearance of 20 the result must not show a dose. The pattern checks that no digit
// follows `CrCl <20` up to the end of the text.
cases('amino_dose', [
  ['drug=gent weight=2 crcl=60', 14, 'info'],
  [
    'drug=gent weight=70 crcl=10',
    '不宜用延长间隔法',
    'high',
    /间隔法\n给药间隔：.*改传统给药.*\n目标谷浓度：.*\nCrCl <20[^\d]*$/,
  ],
  ['drug=amik weight=70 crcl=19.9', '不宜用延长间隔法', 'high'],
  ['drug=amik weight=70 crcl=0', '不宜用延长间隔法', 'high'],
]);
