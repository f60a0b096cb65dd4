/*
 * Two tools estimate the risk of a patient with acute heart failure. The first adds points for ten
 * findings and turns the total into a band, with an extra caution for low oxygen. The second adds
 * nothing up: it sends three measurements through a small decision tree that ends in one of three
 * groups. Both are exported in one list.
 */
import { emergencyCautions } from '#/tools/kit/emergencySigns';
import { items, number, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The stored answers are the numbers in brackets, so the labels carry the scoring. All ten items
 * must be answered, including the optional NT-proBNP, whose zero answer also covers a test that
 * was not done. The helper calls are split by weight to keep the order of the questions.
 */
const ohfrs = pointScore({
  key: 'ohfrs',
  name: '渥太华心衰风险量表（OHFRS）',
  short: 'OHFRS',
  icon: '❤️',
  category: '心血管',
  desc: '急诊初始治疗后，估算急性心衰 14–30 天严重不良事件风险。',
  inputs: [
    select('stroke', 'History of stroke or TIA', scoredAnswers('No (0)', 'Yes (+1)')),
    ...items(scoredAnswers('No (0)', 'Yes (+2)'), {
      intub: 'History of intubation for respiratory distress',
      hr_arr: 'Heart rate ≥110 on ED arrival',
    }),
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      sao2: 'SaO₂ <90% on arrival',
      hr_walk: 'HR ≥110 during 3-min walk (or too ill to walk)',
    }),
    select('ecg', 'New ischemic ECG changes', scoredAnswers('No (0)', 'Yes (+2)')),
    select('urea', 'Urea ≥12 mmol/L (~BUN ≥33 mg/dL)', scoredAnswers('No (0)', 'Yes (+1)')),
    ...items(scoredAnswers('No (0)', 'Yes (+2)'), {
      co2: 'Serum CO₂ / bicarbonate ≥35 mmol/L',
      trop: 'Troponin I/T elevated to MI level',
    }),
    select(
      'ntprobnp',
      'NT-proBNP ≥5000 ng/L (optional validation item)',
      scoredAnswers('No / not drawn (0)', 'Yes (+1)'),
    ),
  ],
  missing: 'Complete all OHFRS items (use 0 if NT-proBNP not drawn).',
  primary: 'OHFRS',
  value: String,
  unit: 'points',
  bands: [
    { from: 3, level: 'high', text: '≥3 — higher SAE risk; admission strongly favored' },
    { from: 2, level: 'warn', text: '2 — intermediate; many protocols admit or observe' },
    {
      from: -Infinity,
      level: 'ok',
      text: '0–1 — lower SAE risk band; discharge only if clinically stable with follow-up',
    },
  ],
  // Low oxygen adds a single point, which alone stays in the 'ok' band. The caution raises that
  // result to 'warn', whereas one point for urea stays 'ok'.
  cautions: (_, { level }, v) => emergencyCautions(level, { hypoxia: v.sao2 }),
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'For use after initial emergency-department therapy. Points: stroke or TIA +1, prior intubation +2, heart rate ≥110 on arrival +2, SaO₂ <90% +1, heart rate ≥110 on the 3-minute walk or unable to walk +1, new ischaemic ECG changes +2, urea ≥12 mmol/L +1, CO₂ ≥35 mmol/L +2, troponin at MI level +2, and NT-proBNP ≥5000 ng/L +1 as a validation add-on. Admission thresholds of >1 (more sensitive) or >2 (fewer admissions) are commonly discussed. Not for unstable patients before intervention; the score alone is not a discharge order.',
  note: `Ottawa Heart Failure Risk Scale (Stiell). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * All three parameters are numbers, so the compiler cannot notice swapped arguments. Callers must
 * keep this order and give urea nitrogen and creatinine in mg/dL.
 */
function adhereBranch(bun: number, systolic: number, creatinine: number) {
  // Creatinine plays no part here: with BUN 42.9 and pressure 115 the group is low even at a
  // creatinine of 3.
  if (bun < 43 && systolic >= 115) return { group: 'Low', level: 'ok', mortality: '~2.1%' } as const;
  if (bun >= 43 && systolic < 115 && creatinine >= 2.75)
    return { group: 'High', level: 'high', mortality: '~21.9%' } as const;
  // This catches everything between the two extremes: one adverse value of BUN or pressure, or
  // both with creatinine below 2.75. Since it covers several branches, the mortality is a range.
  return { group: 'Intermediate', level: 'warn', mortality: '~5–13% (branch-dependent)' } as const;
}

const adhere: ClinicalTool = {
  key: 'adhere',
  name: 'ADHERE 心衰住院死亡风险树',
  short: 'ADHERE',
  icon: '❤️',
  category: '心血管',
  desc: '用入院 BUN、收缩压与肌酐的 CART 树估计急性失代偿心衰院内死亡风险。',
  inputs: [
    number('bun', 'BUN (mg/dL)', { unit: 'mg/dL', placeholder: '如 40（尿素 mmol/L × 2.8）' }),
    number('sbp', 'Systolic BP (mmHg)', { unit: 'mmHg', param: 'sbp', placeholder: 'e.g. 120' }),
    number('cr', 'Creatinine (mg/dL)', { unit: 'mg/dL', placeholder: 'e.g. 1.4' }),
  ],
  compute(v) {
    const bun = num(v.bun);
    const systolic = num(v.sbp);
    const creatinine = num(v.cr);
    // The condition is negated as a whole so that a NaN, which fails every comparison, gives the
    // error and does not slip into the intermediate group. Zero is accepted for BUN and creatinine
    // but not for pressure.
    if (!(bun >= 0 && systolic > 0 && creatinine >= 0)) return { error: 'Enter BUN, SBP, and creatinine.' };

    const { group, level, mortality } = adhereBranch(bun, systolic, creatinine);
    // The measurements are repeated beside the group, because the group name alone does not show
    // which values led to it.
    return {
      primary: { label: 'ADHERE', value: group, unit: '' },
      level,
      lines: [
        line('Inputs', `BUN ${bun}, SBP ${systolic}, Cr ${creatinine}`),
        line('Derivation mortality cue', mortality),
      ],
      interpret:
        'The tree splits on BUN ≥43 mg/dL (urea about 15.4 mmol/L), then on SBP <115 mmHg, then on creatinine ≥2.75 mg/dL (243 μmol/L). BUN <43 with SBP ≥115 is the low branch, all three adverse findings together are the high branch, and the rest are intermediate. The result guides the intensity of monitoring and does not by itself decide between intensive care and the ward.',
    };
  },
  note: `ADHERE acute HF mortality risk tree (Fonarow). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const ACUTE_HEART_FAILURE_RISK: readonly ClinicalTool[] = [ohfrs, adhere];
