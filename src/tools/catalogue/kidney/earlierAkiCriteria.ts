/*
 * Grades acute kidney injury on two scales, RIFLE classes and AKIN stages, from a baseline and a
 * current creatinine in μmol/L. In both, creatinine and urine output are graded apart and the
 * worse one counts, after which a lasting loss of function or the start of RRT can raise the
 * result. The two creatinine graders share the test for a rise to 4 mg/dL. Both creatinines are
 * required even when an outcome or RRT would settle the result alone.
 */
import { number, select } from '#/tools/kit/fields';
import { UMOL_PER_MGDL } from '#/tools/kit/kidney';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { isYes, num, pointsOf } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const CREATININES_MISSING = 'Enter baseline and current creatinine (μmol/L).';

/** True if the creatinine has risen by 0.5 mg/dL and reached 4 mg/dL. Without the rise, the disease is chronic. */
function hasRisenToFailure(baseline: number, current: number): boolean {
  // The limits are in mg/dL and the arguments in μmol/L, hence the conversions. 300 to 360 is a
  // rise of 0.68 mg/dL and passes; 340 to 360 is 0.23 and does not.
  return current >= 4 * UMOL_PER_MGDL && denoise((current - baseline) / UMOL_PER_MGDL) >= 0.5;
}

/**
 * The rank decides which class wins, the level only how it is shown: F, L and E are all high, but
 * E must still outrank L, and L must outrank F. The keys are also the codes of the urine question
 * and the letters shown in the result.
 */
const RIFLE_CLASSES = {
  none: { rank: 0, name: 'No RIFLE class', level: 'ok' },
  R: { rank: 1, name: 'Risk', level: 'info' },
  I: { rank: 2, name: 'Injury', level: 'warn' },
  F: { rank: 3, name: 'Failure', level: 'high' },
  L: { rank: 4, name: 'Loss', level: 'high' },
  E: { rank: 5, name: 'ESKD', level: 'high' },
} as const;

type RifleClass = keyof typeof RIFLE_CLASSES;

const worseClass = (a: RifleClass, b: RifleClass) => (RIFLE_CLASSES[b].rank > RIFLE_CLASSES[a].rank ? b : a);

function rifleByCreatinine(baseline: number, current: number): RifleClass {
  // Floating-point noise could push a ratio that lies exactly on a limit below it, so the quotient
  // is denoised: 105 / 70 counts as 1.5 and is Risk, while 104.9 / 70 is not.
  const ratio = denoise(current / baseline);
  // The tests go from worst to mildest, since a ratio of 3 would also pass those for 2 and 1.5.
  if (ratio >= 3 || hasRisenToFailure(baseline, current)) return 'F';
  if (ratio >= 2) return 'I';
  return ratio >= 1.5 ? 'R' : 'none';
}

const rifle: ClinicalTool = {
  key: 'rifle',
  name: 'RIFLE 急性肾损伤标准',
  short: 'RIFLE',
  icon: '🫘',
  category: '肾脏',
  desc: 'RIFLE：Risk/Injury/Failure/Loss/ESKD — 按肌酐/GFR 变化与尿量分级。',
  inputs: [
    number('scr_base', 'Baseline creatinine', { unit: 'μmol/L', placeholder: 'e.g. 70' }),
    number('scr_now', 'Current creatinine', { unit: 'μmol/L', placeholder: 'e.g. 160' }),
    select('uo', 'Urine output category', [
      ['none', 'Normal / not used'],
      ['R', '<0.5 mL/kg/h × 6 h (Risk)'],
      ['I', '<0.5 mL/kg/h × 12 h (Injury)'],
      ['F', '<0.3 mL/kg/h × 24 h or anuria ≥12 h (Failure)'],
    ]),
    select('loss', 'Complete loss of kidney function >4 weeks', [
      ['0', 'No'],
      ['1', 'Yes → Loss'],
    ]),
    select('eskd', 'ESKD >3 months', [
      ['0', 'No'],
      ['1', 'Yes → ESKD'],
    ]),
  ],
  compute(v) {
    const baseline = num(v.scr_base);
    const current = num(v.scr_now);
    if (!(baseline > 0 && current > 0)) return { error: CREATININES_MISSING };

    const byCreatinine = rifleByCreatinine(baseline, current);
    // Narrows the raw answer to a RIFLE class. An absent or unknown answer counts as none, so
    // urine output may be left out.
    const byUrine = v.uo === 'R' || v.uo === 'I' || v.uo === 'F' ? v.uo : 'none';
    // L and E outrank the classes from creatinine and urine, so an outcome wins even if the
    // creatinine has not changed. If both are Yes, E is taken.
    const byOutcome = worseClass(isYes(v.loss) ? 'L' : 'none', isYes(v.eskd) ? 'E' : 'none');
    const worst = worseClass(worseClass(byCreatinine, byUrine), byOutcome);
    const { name, level } = RIFLE_CLASSES[worst];

    return {
      primary: { label: 'RIFLE', value: worst === 'none' ? 'None' : `${worst} — ${name}`, unit: '' },
      level,
      lines: [
        line('Cr ratio', `${fixed(current / baseline, 2)}×`),
        line('Cr class', RIFLE_CLASSES[byCreatinine].name),
        line('UO class', RIFLE_CLASSES[byUrine].name),
        line('Cue', 'Highest of Cr/UO (then Loss/ESKD overrides)'),
      ],
      interpret:
        'Risk: creatinine ×1.5, or urine <0.5 mL/kg/h for 6 h. Injury: creatinine ×2, or urine <0.5 mL/kg/h for 12 h. Failure: creatinine ×3, or ≥4 mg/dL (about 353 μmol/L) with an acute rise of at least 0.5 mg/dL, or urine <0.3 mL/kg/h for 24 h or anuria for 12 h. Loss: beyond 4 weeks. ESKD: beyond 3 months. Prefer KDIGO where policy asks for current staging. The baseline creatinine is often uncertain.',
    };
  },
  note: `RIFLE (ADQI) AKI criteria. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const AKIN_LEVELS = [
  { from: 3, level: 'high' },
  { from: 2, level: 'warn' },
  { from: 1, level: 'info' },
  { from: 0, level: 'ok' },
] as const;

/**
 * Kept as a constant because compute also hands it to pointsOf, which turns the chosen answer into
 * a stage.
 */
const AKIN_URINE_OUTPUT = select('uo', 'Urine output', [
  ['none', 'Normal / not used'],
  ['1', '<0.5 mL/kg/h × 6 h (stage 1)'],
  ['2', '<0.5 mL/kg/h × 12 h (stage 2)'],
  ['3', '<0.3 mL/kg/h × 24 h or anuria ≥12 h (stage 3)'],
]);

function akinByCreatinine(baseline: number, current: number): number {
  const ratio = denoise(current / baseline);
  // Unlike in RIFLE, the limits 3 and 2 exclude their own value: 100 to 300 is stage 2, and 100 to
  // 301 is stage 3.
  if (ratio > 3 || hasRisenToFailure(baseline, current)) return 3;
  if (ratio > 2) return 2;
  // Stage 1 begins at 1.5 times the earlier creatinine, or at a rise by 0.3 mg/dL, which is 26.5 µmol/L.
  return ratio >= 1.5 || denoise(current - baseline) >= 26.5 ? 1 : 0;
}

const akin: ClinicalTool = {
  key: 'akin',
  name: 'AKIN 急性肾损伤分期',
  short: 'AKIN',
  icon: '🧪',
  category: '肾脏',
  desc: 'AKIN 1–3 期：按肌酐上升（≥0.3 mg/dL 或倍数）与尿量；开始 RRT→3 期。',
  inputs: [
    number('scr_base', 'Baseline creatinine', { unit: 'μmol/L', placeholder: 'e.g. 70' }),
    number('scr_now', 'Current creatinine', { unit: 'μmol/L', placeholder: 'e.g. 110' }),
    AKIN_URINE_OUTPUT,
    select('rrt', 'RRT initiated', [
      ['0', 'No'],
      ['1', 'Yes → stage 3'],
    ]),
  ],
  compute(v) {
    const baseline = num(v.scr_base);
    const current = num(v.scr_now);
    if (!(baseline > 0 && current > 0)) return { error: CREATININES_MISSING };

    const byCreatinine = akinByCreatinine(baseline, current);
    const byUrine = pointsOf(AKIN_URINE_OUTPUT, v);
    // RRT gives stage 3 whatever the other two say, yet their own stages are still listed, so a
    // result of 3 can stand beside a creatinine stage of 0.
    const stage = isYes(v.rrt) ? 3 : Math.max(byCreatinine, byUrine);

    return {
      primary: { label: 'AKIN stage', value: stage === 0 ? '0 (none)' : String(stage), unit: '' },
      level: bandOf(stage, AKIN_LEVELS).level,
      lines: [
        line('ΔCr', `${fixed((current - baseline) / UMOL_PER_MGDL, 2)} mg/dL`),
        line('Ratio', `${fixed(current / baseline, 2)}×`),
        line('Cr stage', String(byCreatinine)),
        line('UO stage', String(byUrine)),
        line('Cue', stage > 0 ? 'Highest of Cr/UO; RRT forces stage 3' : 'No AKIN stage by entered data'),
      ],
      interpret:
        "Stage 1: a creatinine rise of ≥0.3 mg/dL (26.5 μmol/L) or to 1.5–2× within 48 h, or urine <0.5 mL/kg/h for 6 h. Stage 2: >2–3×, or urine <0.5 mL/kg/h for 12 h. Stage 3: >3×, or creatinine ≥4.0 mg/dL with an acute rise of ≥0.5 mg/dL, or RRT, or severe oliguria or anuria. AKIN overlaps with KDIGO; follow the institution's standard. The timing of the baseline is critical.",
    };
  },
  note: `AKIN AKI staging criteria. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const EARLIER_AKI_CRITERIA: readonly ClinicalTool[] = [rifle, akin];
