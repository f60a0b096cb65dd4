/*
 * Grades organ failure in cirrhosis and estimates short-term mortality, with one score for
 * acute-on-chronic liver failure (ACLF) and another for acute decompensation without it. Each
 * `compute` takes the same path: reject incomplete input, calculate, let `bandOf` choose a level
 * and a text, and return a primary value with explanatory lines. The tools share no state and
 * don't call one another, so the ACLF score asks for the six organ grades again instead of taking
 * the sum from the organ tool. Both mortality scores are banded at full precision and rounded only
 * for display.
 */
import { clamp } from '#/core/values/numbers';
import { number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, num, pointsOf, sumPoints } from '#/tools/kit/read';
import { bandOf, cautionLineIf, cautionsAbove, line, withCautions, worstLevel } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Answers are numbered from 1, so the value of a choice equals its grade. `compute` relies on this
 * when it compares `v.kidney` and `v.circ` with `'2'`: another start number or order would make
 * those checks fire for the wrong answer without any type error.
 */
const CLIF_ORGANS = [
  select('liver', 'Liver (bilirubin)', numberedAnswers(['1 — <6 mg/dL', '2 — 6–<12 mg/dL', '3 — ≥12 mg/dL'], 1)),
  select('kidney', 'Kidney', numberedAnswers(['1 — Cr <2 mg/dL', '2 — Cr 2–<3.5 mg/dL', '3 — Cr ≥3.5 or RRT'], 1)),
  select('brain', 'Brain (HE grade)', numberedAnswers(['1 — HE 0', '2 — HE 1–2', '3 — HE 3–4'], 1)),
  select('coag', 'Coagulation (INR)', numberedAnswers(['1 — INR <2', '2 — INR 2–<2.5', '3 — INR ≥2.5'], 1)),
  select(
    'circ',
    'Circulation',
    numberedAnswers(['1 — MAP ≥70, no pressors', '2 — MAP <70, no pressors', '3 — on vasopressors'], 1),
  ),
  select(
    'resp',
    'Respiration (PaO₂/FiO₂ or SpO₂/FiO₂)',
    numberedAnswers(['1 — P/F >300 or S/F >357', '2 — P/F ≤300–>200 or S/F ≤357–>214', '3 — P/F ≤200 or S/F ≤214'], 1),
  ),
];

const clifOf: ClinicalTool = {
  key: 'clif_of',
  name: 'CLIF 器官衰竭评分',
  short: 'CLIF-OF',
  icon: '🫁',
  category: '肝病',
  desc: 'EF-CLIF 六器官：肝、肾、脑、凝血、循环、呼吸各 1–3 分（合计 6–18）；供 CLIF-C ACLF 使用。',
  inputs: CLIF_ORGANS,
  compute(v) {
    if (!allAnswered(CLIF_ORGANS, v)) return { error: 'Select all six CLIF organ scores (1–3).' };

    // Counts grade 3 only and is independent of the sum: six organs at grade 2 sum to 12 but give
    // 0 here.
    const failing = CLIF_ORGANS.filter(organ => pointsOf(organ, v) === 3).length;
    // Kidneys of grade 2 alone already mean ACLF, so the result must not be green.
    const kidneyFailsEarly = v.kidney === '2';
    // The level follows the number of failed organs, not the sum. Liver 3 with the rest at 1 sums
    // to 8 and is `warn`; liver and coagulation at 3 sum to 10 and are `high`.
    const { level, text } = bandOf(failing, [
      { from: 2, level: 'high', text: '≥2 organs at grade 3 — ACLF organ-failure burden high' },
      { from: 1, level: 'warn', text: '1 organ grade 3 — assess ACLF definition / CLIF-C ACLF' },
      { from: -Infinity, level: 'ok', text: 'No grade-3 organ failure on this entry' },
    ]);
    // `worstLevel` can only raise the band level, so a grade-2 kidney beside two grade-3 organs
    // stays `high`. A grade-3 kidney needs no such lift because it is already counted in
    // `failing`.
    const result: CalcSuccess = {
      primary: { label: 'CLIF-OF sum', value: String(sumPoints(CLIF_ORGANS, v)), unit: '/18' },
      level: worstLevel(level, kidneyFailsEarly ? 'warn' : 'ok'),
      lines: [
        line('Grade-3 organs', String(failing)),
        line('Cue', text),
        ...cautionLineIf(
          kidneyFailsEarly,
          'Cr ≥2 mg/dL already counts as kidney failure — assess ACLF definition',
          'Kidney',
        ),
      ],
      interpret:
        'Liver, kidney, brain, coagulation, circulation and respiration are each graded 1–3 after EF-CLIF. The sum ranges from 6 to 18 and enters CLIF-C ACLF when the ACLF criteria are met. Confirm local unit conversions of bilirubin and creatinine. Not on its own a transplant-listing decision; use it with the CLIF-C ACLF and CLIF-C AD tools.',
    };
    // Grade 2 is the answer for low pressure without vasopressors. With the other organs at 1 the
    // band alone would be `ok`, yet the result has to come out as `warn`.
    const lowPressure = { when: v.circ === '2', text: '平均动脉压 <70 mmHg：先复苏并查明原因，无论评分高低都须监护' };
    return withCautions(result, ...cautionsAbove(level, lowPressure));
  },
  note: `EF-CLIF organ failure grades for ACLF. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * Has the same six ids and the same 1–3 grading as `CLIF_ORGANS`, under different labels. Keep the
 * grading in step: the weight of 0.33 in the formula is meant for a sum between 6 and 18.
 */
const ORGANS = [
  select('liver', 'Liver (bilirubin)', scoredAnswers('<6 mg/dL (1)', '6–<12 mg/dL (2)', '≥12 mg/dL (3)')),
  select('kidney', 'Kidney (creatinine / RRT)', scoredAnswers('<2 mg/dL (1)', '2–<3.5 mg/dL (2)', '≥3.5 or RRT (3)')),
  select('brain', 'Brain (HE West Haven)', scoredAnswers('Grade 0 (1)', 'Grade 1–2 (2)', 'Grade 3–4 (3)')),
  select('coag', 'Coagulation (INR)', scoredAnswers('INR <2 (1)', 'INR 2–<2.5 (2)', 'INR ≥2.5 (3)')),
  // Any dose of a vasopressor means that the circulation has failed.
  select(
    'circ',
    'Circulation',
    scoredAnswers('MAP ≥70, no vasoactives (1)', 'MAP <70，未用血管活性药（2）', '使用升压药，不论剂量（3）'),
  ),
  select(
    'resp',
    'Respiration (P/F or S/F)',
    scoredAnswers('P/F >300 or S/F >357 (1)', 'P/F 200–300 or S/F 214–357 (2)', 'P/F ≤200 or S/F ≤214 (3)'),
  ),
];

const clifCAclf: ClinicalTool = {
  key: 'clif_c_aclf',
  name: 'CLIF-C ACLF 评分',
  short: 'CLIF-C ACLF',
  icon: '🫀',
  category: '肝病',
  desc: 'CLIF-C ACLF = 10×(0.33×CLIF-C OF+0.04×年龄+0.63×ln(WBC)−2) — ACLF 短期死亡风险。',
  inputs: [
    ...ORGANS,
    number('age', 'Age', { unit: 'years', param: 'age', placeholder: 'e.g. 55' }),
    number('wbc', 'WBC', { unit: '×10⁹/L', param: 'wbc', placeholder: 'e.g. 12' }),
  ],
  compute(v) {
    const age = num(v.age);
    const wbc = num(v.wbc);
    // The condition is written as a negation so that NaN fails as well, since a comparison with
    // NaN is false. A WBC of 0 has to stop here: `Math.log(0)` is −Infinity, which the clamp would
    // turn into an ordinary-looking score of 0.
    if (!(allAnswered(ORGANS, v) && age > 0 && wbc > 0))
      return { error: 'Enter all six CLIF-C OF organ scores (1–3), age, and WBC (>0).' };

    const organFailure = sumPoints(ORGANS, v);
    // Six organs at grade 1, age 55 and WBC 12 give 10 × (1.98 + 2.2 + 1.57 − 2) ≈ 37.5. A WBC
    // below 1 has a negative logarithm, so the raw value can fall below 0 as well as rise above
    // 100.
    const score = clamp(10 * (0.33 * organFailure + 0.04 * age + 0.63 * Math.log(wbc) - 2), 0, 100);
    // The limits run from high to low. A score of 100 meets all four and must get the ≥70 text;
    // the two top bands share the level `high` and differ only in wording.
    const { level, text } = bandOf(score, [
      {
        from: 70,
        level: 'high',
        text: 'CLIF-C ACLF ≥70 — very high short-term mortality band in ICU validation; goals-of-care discussion',
      },
      { from: 65, level: 'high', text: '≥65 — high mortality band; intensive support / transplant pathway review' },
      { from: 45, level: 'warn', text: '≈45–64 — intermediate risk band; serial reassessment useful' },
      { from: -Infinity, level: 'info', text: '<45 — lower short-term mortality band among ACLF (still sick)' },
    ]);

    return {
      primary: { label: 'CLIF-C ACLF', value: fixed(score, 1), unit: '' },
      level,
      lines: [
        line('CLIF-C OF', `${organFailure} (6–18)`),
        line('Age / WBC', `${fixed(age, 0)} y / ${fixed(wbc, 1)} ×10⁹/L`),
        line('Cue', text),
      ],
      interpret:
        'CLIF-C ACLF = 10 × (0.33 × CLIF-C OF + 0.04 × age + 0.63 × ln(WBC) − 2), with WBC in ×10⁹/L, limited to 0–100 (Jalan et al.). An ACLF diagnosis (organ failures on an acute decompensation of cirrhosis) must come first. The circulation and respiration choices are simplified teaching cut-offs; match them to local tables when dosing bands matter. In ACLF the score discriminates short-term outcome better than MELD, but it is not a transplant listing score by itself.',
    };
  },
  note: `CLIF-C ACLF (EF-CLIF / CANONIC) published equation. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const clifCAd: ClinicalTool = {
  key: 'clif_c_ad',
  name: 'CLIF-C AD 评分',
  short: 'CLIF-C AD',
  icon: '🫁',
  category: '肝病',
  desc: 'CLIF-C AD = 10×[0.03×年龄+0.66×ln(Cr)+1.71×ln(INR)+0.88×ln(WBC)−0.05×Na+8] — 无 ACLF 的肝硬化急性失代偿预后。',
  inputs: [
    number('age', 'Age', { unit: 'years', param: 'age', placeholder: 'e.g. 58' }),
    number('cr', 'Creatinine', { unit: 'mg/dL', placeholder: 'e.g. 1.2' }),
    number('inr', 'INR', { param: 'inr', placeholder: 'e.g. 1.5' }),
    number('wbc', 'WBC', { unit: '×10⁹/L', param: 'wbc', placeholder: 'e.g. 8.5' }),
    number('na', 'Sodium', { unit: 'mmol/L', param: 'na', placeholder: 'e.g. 135' }),
  ],
  compute(v) {
    const age = num(v.age);
    const creatinine = num(v.cr);
    const inr = num(v.inr);
    const wbc = num(v.wbc);
    const sodium = num(v.na);
    // Creatinine, INR and WBC enter the formula as logarithms and therefore must be above 0. Age
    // enters linearly, so 0 is accepted, up to and including 120. NaN fails the comparisons and
    // ends in the same error.
    if (!(age >= 0 && age <= 120 && creatinine > 0 && inr > 0 && wbc > 0 && sodium > 0))
      return { error: 'Enter age, Cr (mg/dL), INR, WBC (×10⁹/L), and Na.' };

    // Age 58, Cr 1.2, INR 1.5, WBC 8.5 and Na 135 give 1.74 + 0.12 + 0.69 + 1.88 − 6.75 + 8 ≈
    // 5.69, a score of 56.9. Sodium counts negatively: with Na 125 the same patient reaches 61.9
    // and moves from `warn` to `high`.
    const predictor =
      0.03 * age + 0.66 * Math.log(creatinine) + 1.71 * Math.log(inr) + 0.88 * Math.log(wbc) - 0.05 * sodium + 8;
    const score = clamp(10 * predictor, 0, 100);
    // `above` excludes its limit and `from` includes it: exactly 45 is still `ok`, while exactly
    // 60 is `high`. This matches the ≤45 and ≥60 in the texts.
    const { level, text } = bandOf(score, [
      { from: 60, level: 'high', text: '≥60 — higher short-term mortality band in AD cohorts' },
      { above: 45, level: 'warn', text: '≈46–59 — intermediate risk band' },
      { from: -Infinity, level: 'ok', text: '≤45 — lower 3-month mortality band in derivation cohorts' },
    ]);

    return {
      primary: { label: 'CLIF-C AD', value: fixed(score, 0), unit: '' },
      level,
      lines: [line('Trimmed', '0–100'), line('Cue', text)],
      interpret:
        'Corrected EF-CLIF equation: CLIF-C AD = 10 × [0.03 × age + 0.66 × ln(Cr, mg/dL) + 1.71 × ln(INR) + 0.88 × ln(WBC, ×10⁹/L) − 0.05 × Na (mmol/L) + 8], limited to 0–100. It is for hospitalized patients with cirrhosis and acute decompensation without ACLF; use CLIF-C ACLF once ACLF criteria are met. Not a sole transplant listing criterion.',
    };
  },
  note: `CLIF-C AD (corrected EF-CLIF equation). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const ACUTE_ON_CHRONIC_FAILURE: readonly ClinicalTool[] = [clifOf, clifCAclf, clifCAd];
