/*
 * Adds up the SAPS II points from a fixed set of questions and converts the total into an
 * estimated hospital mortality. The same input list serves the form, the completeness check and
 * the sum, so a question added there takes part in all three. The level follows the mortality and
 * can be raised by a caution for low blood pressure.
 */
import { emergencyCautions } from '#/tools/kit/emergencySigns';
import { scoredAnswers, select } from '#/tools/kit/fields';
import { logistic } from '#/tools/kit/logistic';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, sumPoints } from '#/tools/kit/read';
import { bandOf, line, withCautions } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * The bracketed number is both the points and the stored answer. Low and high potassium both score
 * 3, so the second has the key '3b' to stay distinct, and it still adds 3 points.
 */
const SAPS_INPUTS = [
  select('age', 'Age', scoredAnswers('< 40 (0)', '40–59 (7)', '60–69 (12)', '70–74 (15)', '75–79 (16)', '≥ 80 (18)')),
  select('hr', 'Heart rate (worst)', scoredAnswers('< 40 (11)', '40–69 (2)', '70–119 (0)', '120–159 (4)', '≥ 160 (7)')),
  select('sbp', 'SBP (worst)', scoredAnswers('< 70 (13)', '70–99 (5)', '100–199 (0)', '≥ 200 (2)')),
  select('temp', 'Temperature', scoredAnswers('< 39 °C (0)', '≥ 39 °C (3)')),
  select(
    'pao2',
    'If ventilated/CPAP: PaO₂/FiO₂',
    scoredAnswers('Not ventilated (0)', '< 100 (11)', '100–199 (9)', '≥ 200 (6)'),
  ),
  select('uop', 'Urine output / 24 h', scoredAnswers('< 0.5 L (11)', '0.5–0.999 L (4)', '≥ 1.0 L (0)')),
  select(
    'bun',
    'BUN (or urea)',
    scoredAnswers('BUN <28 mg/dL / urea <10 mmol/L (0)', 'BUN 28–83 / urea 10–29.9 (6)', 'BUN ≥84 / urea ≥30 (10)'),
  ),
  select('wbc', 'WBC ×10⁹/L', scoredAnswers('< 1.0 (12)', '1.0–19.9 (0)', '≥ 20 (3)')),
  select('k', 'Potassium', scoredAnswers('< 3.0 (3)', '3.0–4.9 (0)', ['3b', '≥ 5.0 (3)'])),
  select('na', 'Sodium', scoredAnswers('< 125 (5)', '125–144 (0)', '≥ 145 (1)')),
  select('hco3', 'HCO₃⁻', scoredAnswers('< 15 (6)', '15–19 (3)', '≥ 20 (0)')),
  select(
    'bili',
    'Bilirubin',
    scoredAnswers('< 4.0 mg/dL / <68.4 µmol/L (0)', '4.0–5.9 / 68.4–102.5 (4)', '≥ 6.0 / ≥102.6 (9)'),
  ),
  select('gcs', 'Glasgow Coma Scale', scoredAnswers('< 6 (26)', '6–8 (13)', '9–10 (7)', '11–13 (5)', '14–15 (0)')),
  select(
    'chronic',
    'Chronic disease',
    scoredAnswers('None (0)', 'Metastatic cancer (9)', 'Hematologic malignancy (10)', 'AIDS (17)'),
  ),
  select(
    'admit',
    'Type of admission',
    scoredAnswers('Scheduled surgical (0)', 'Medical (6)', 'Unscheduled surgical (8)'),
  ),
];

const saps2: ClinicalTool = {
  key: 'saps2',
  name: 'SAPS II 简化急性生理评分 II',
  short: 'SAPS II',
  icon: '🏥',
  group: '重症医学科',
  desc: 'Le Gall 等的 SAPS II：采用已发表的计分表与院内死亡率 logistic 方程，不自拟回归系数。',
  inputs: SAPS_INPUTS,
  compute(v) {
    // Must come before the sum, so that a blank question gives an error and not a score that is
    // too low.
    if (!allAnswered(SAPS_INPUTS, v)) return { error: '请完成全部 SAPS II 项目。' };

    const score = sumPoints(SAPS_INPUTS, v);
    // Adding 1 keeps the logarithm finite at a score of 0, where ln(1) is 0. A score of 29 gives a
    // logit of about −2.23 and a mortality of 9.7%.
    const logit = -7.7631 + 0.0737 * score + 0.9971 * Math.log(score + 1);
    const mortality = 100 * logistic(logit);
    // The bands apply to the mortality in percent, not to the points: a score of 30 gives 10.6%
    // and 'info', and 43 gives 30.6% and 'warn'.
    const { level, text } = bandOf(mortality, [
      { from: 30, level: 'warn', text: 'Higher' },
      { from: 10, level: 'info', text: 'Intermediate' },
      { from: -Infinity, level: 'ok', text: 'Lower estimated hospital mortality' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'SAPS II', value: String(score), unit: '分' },
      level,
      lines: [
        line('Est. hospital mortality', `${fixed(mortality, 1)}%`),
        line('Equation', 'logit=−7.7631+0.0737×SAPS+0.9971×ln(SAPS+1) (Le Gall 1993)'),
        line('Band', text),
      ],
      interpret:
        'SAPS II 对生理指标、慢性疾病和入院类型采用已发表的整数分值，并以已发表的 logistic 方程估计院内死亡率（Le Gall 等，JAMA 1993）。请填入 ICU 最初 24 小时内的最差值。评分不能代替对病情走势的判断；其校准度随年代漂移，须结合本单位情况解读。',
    };
    // Answers are strings, and '13' is the one for a pressure below 70. If the points in that
    // label change, this comparison must change too. With 13 points in total the mortality band is
    // 'ok', but the caution lifts the level to 'warn'.
    return withCautions(result, ...emergencyCautions(level, { lowPressure: v.sbp === '13' }));
  },
  note: `Le Gall JR 等，JAMA 1993（已发表的分值与 logistic 方程）。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const SAPS: readonly ClinicalTool[] = [saps2];
