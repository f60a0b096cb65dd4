/*
 * Declares the LACE readmission score as data and exports it in a list. `pointScore` builds the
 * tool from the four questions, adds up the chosen points and picks a band for the total, so there
 * is no `compute` here.
 */
import { scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * An answer is worth the points in its brackets, not its position: a stay of ≥14 days is the
 * seventh choice and gives 7. The maximum is 7 + 3 + 5 + 4 = 19, so `unit` has to follow any
 * change in the points.
 */
const lace = pointScore({
  key: 'lace',
  name: 'LACE 再入院风险指数',
  short: 'LACE',
  icon: '🏥',
  category: '老年',
  desc: 'LACE 由住院日、急症入院、Charlson、急诊次数预测 30 日再入院/死亡风险。',
  inputs: [
    select(
      'los',
      '住院天数',
      scoredAnswers(
        '<1 天（0）',
        '1 天（+1）',
        '2 天（+2）',
        '3 天（+3）',
        '4–6 天（+4）',
        '7–13 天（+5）',
        '≥14 天（+7）',
      ),
    ),
    select('acuity', '急症 / 急诊入院', scoredAnswers('否（0）', '是（+3）')),
    select('charlson', 'Charlson 合并症计分', scoredAnswers('0（0）', '1（+1）', '2（+2）', '3（+3）', '≥4（+5）')),
    select('ed', '近 6 月急诊次数', scoredAnswers('0（0）', '1（+1）', '2（+2）', '3（+3）', '≥4（+4）')),
  ],
  missing: '请完成全部 LACE 项目。',
  primary: 'LACE',
  value: String,
  unit: '/19',
  bands: [
    { from: 10, level: 'high', text: '>=10 — high risk of early readmission/death (original LACE)' },
    { from: 5, level: 'warn', text: '5–9 — intermediate risk band' },
    { from: -Infinity, level: 'ok', text: '0–4 — lower risk band' },
  ],
  // The cue line repeats the text of the band that the total fell into.
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'LACE adds Length of stay (0–7), Acute (emergent) admission (+3), the Charlson comorbidity band (0–5) and Emergency visits in six months (0–4). In the Canadian derivation a score ≥10 flagged a higher 30-day risk of readmission or death. An aid to discharge planning; never the only reason to refuse admission.',
  note: `van Walraven C, et al. LACE index. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const READMISSION_RISK: readonly ClinicalTool[] = [lace];
