/*
 * Builds a transplant comorbidity index as a single pointScore definition. Yes/no comorbidities
 * are grouped by weight through `items`, while hepatic and pulmonary disease are graded selects,
 * because their grades exclude one another. The points are summed, the matching band sets the
 * level, and its text becomes the Cue line. Each weight appears in the helper call or answer label
 * and again in `interpret`, and these have to agree.
 */
import { englishYesAdds, items, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The maximum is 26: eight one-point items (8), three two-point items (6), two three-point items
 * (6), and 3 each for the worst hepatic and pulmonary grades. The graded selects skip a value,
 * hepatic offering 0, 1 or 3 and pulmonary 0, 2 or 3, so a score is not the position of the
 * answer. Totals are whole numbers, so `above: 2` means 3 or more.
 */
const hctCi = pointScore({
  key: 'hct_ci',
  name: 'HCT-CI（造血干细胞移植合并症指数）',
  short: 'HCT-CI',
  icon: '🩸',
  category: '血液',
  desc: 'Sorror HCT-CI 加权合并症总分，用于异基因移植非复发死亡风险分层。',
  inputs: [
    ...items(englishYesAdds(1), {
      arrhythmia: 'Arrhythmia (1)',
      cardiac: 'Cardiac (CAD/CHF/MI/EF ≤50%) (1)',
      ibd: 'Inflammatory bowel disease (1)',
      diabetes: 'Diabetes on meds (1)',
      cvd: 'Cerebrovascular disease (1)',
      psych: 'Psychiatric disturbance (1)',
    }),
    select(
      'hepatic',
      'Hepatic',
      scoredAnswers(
        'None (0)',
        '轻度：慢性肝炎，或胆红素升高 ≤1.5×ULN，或 AST/ALT 升高 ≤2.5×ULN（+1）',
        '中/重度：肝硬化，或胆红素 >1.5×ULN，或 AST/ALT >2.5×ULN（+3）',
      ),
    ),
    ...items(englishYesAdds(1), {
      obesity: 'Obesity BMI >35 (1)',
      infection: 'Infection requiring ongoing antimicrobials (1)',
    }),
    ...items(englishYesAdds(2), {
      rheum: 'Rheumatologic (2)',
      pud: 'Peptic ulcer requiring treatment (2)',
      renal: '中/重度肾病：肌酐 >177 µmol/L、透析或肾移植史（2）',
    }),
    select(
      'pulm',
      'Pulmonary',
      scoredAnswers(
        'None (0)',
        'Moderate DLCO/FEV1 66–80% or DOE slight (+2)',
        'Severe DLCO/FEV1 ≤65%, rest dyspnea, or O₂ (+3)',
      ),
    ),
    ...items(englishYesAdds(3), {
      solid: '既往实体瘤，不含非黑色素瘤皮肤癌（3）',
      valve: '心脏瓣膜病，不含二尖瓣脱垂（3）',
    }),
  ],
  missing: 'Select all HCT-CI comorbidity items.',
  primary: 'HCT-CI',
  value: String,
  bands: [
    { above: 2, level: 'high', text: '>2 — high risk band' },
    { above: 0, level: 'warn', text: '1–2 — intermediate risk band' },
    { from: -Infinity, level: 'ok', text: '0 — low risk band (teaching)' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    '1 point: arrhythmia, cardiac disease, inflammatory bowel disease, diabetes, cerebrovascular disease, psychiatric disturbance, mild hepatic disease, obesity, infection. 2 points: rheumatologic disease, peptic ulcer, moderate or severe renal disease, moderate pulmonary disease. 3 points: prior solid tumour, valve disease, severe pulmonary disease, moderate or severe hepatic disease. The hepatic grades exclude one another, as do the pulmonary grades. The usual teaching bands of non-relapse mortality risk are 0 low, 1–2 intermediate and ≥3 high; outcomes differ between centres. The index alone does not make a patient ineligible for transplant.',
  note: `HCT-CI (Sorror) transplant comorbidity index. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const STEM_CELL_TRANSPLANT: readonly ClinicalTool[] = [hctCi];
