/*
 * Predicts progression of undifferentiated arthritis to RA by adding points for age to the points
 * of a fixed set of choices. Age is typed and weighted in `compute`, while the other points come
 * from the chosen answers, so age stays out of `LEIDEN_ITEMS`. The rounded total decides both the
 * number shown and the band.
 */
import { items, number, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, num, sumPoints } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * Two distribution answers are worth 1.5 points, so one has the value '1.5s' to keep them
 * distinct. It still adds 1.5 to the sum.
 */
const LEIDEN_ITEMS = [
  select('sex', 'Sex', scoredAnswers('男 (0)', '女 (1)')),
  select(
    'dist',
    'Distribution of involved joints',
    scoredAnswers(
      'Other (0)',
      'Small joints hands/feet (0.5)',
      'Upper extremities only (1)',
      ['1.5s', '仅上肢，含手小关节（1.5）'],
      'Upper + lower extremities (1.5)',
      '上肢 + 下肢，含手或足小关节（2）',
    ),
  ),
  select('sym', 'Symmetric distribution', scoredAnswers('否 (0)', 'Yes (0.5)')),
  select('ams', 'Morning stiffness duration', scoredAnswers('< 30 min (0)', '30–59 min (0.5)', '≥ 60 min (1)')),
  ...items(scoredAnswers('< 4 (0)', '4–10 (0.5)', '≥ 11 (1)'), {
    tjc: 'Tender joint count (of 68)',
    sjc: 'Swollen joint count (of 66)',
  }),
  select('crp', 'CRP (mg/L)', scoredAnswers('< 5 (0)', '5–50 (0.5)', '≥ 51 (1.5)')),
  select('rf', 'Rheumatoid factor', scoredAnswers('阴性 (0)', '阳性 (1)')),
  select('ccp', 'Anti-CCP antibodies', scoredAnswers('阴性 (0)', '阳性 (2)')),
];

const leidenUa: ClinicalTool = {
  key: 'leiden_ua',
  name: 'Leiden 未分化关节炎预测规则',
  short: 'Leiden UA',
  icon: '🦴',
  group: '急诊',
  desc: '近期起病未分化关节炎 1 年内进展为 RA 的 Leiden 计分（约 0–14）。',
  inputs: [number('age', 'Age (years)', { param: 'age' }), ...LEIDEN_ITEMS],
  compute(v) {
    const age = num(v.age);
    // An age that cannot be read as a number fails `age >= 0`, so it gets the same message as an
    // unanswered item.
    if (!(age >= 0 && allAnswered(LEIDEN_ITEMS, v))) return { error: '请完成全部 Leiden UA 项目。' };

    const agePoints = age * 0.02;
    // Only the total is rounded, not the age points. With 5 points from the answers, age 52 gives
    // 6.04, rounded to 6 and low, while age 53 gives 6.06, rounded to 6.1 and indeterminate.
    const score = round(denoise(agePoints + sumPoints(LEIDEN_ITEMS, v)), 1);
    const { level, text } = bandOf(score, [
      { from: 8, level: 'high', text: 'High risk of RA at 1 y' },
      { above: 6, level: 'warn', text: 'Indeterminate — close follow-up / rheum' },
      { from: -Infinity, level: 'ok', text: 'Low risk of RA at 1 y' },
    ]);

    return {
      primary: { label: 'Leiden UA', value: String(score), unit: '/14' },
      level,
      lines: [
        line('Age points', `${fixed(agePoints, 2)} (age × 0.02)`),
        line('Band', text),
        line('Cutoffs', '≤6 low · >6–<8 indeterminate · ≥8 high'),
      ],
      interpret:
        'Leiden 预测规则（约 0–14 分；Arthritis Rheum 2007）用于近期起病的未分化关节炎，辅助讨论是否早期使用 DMARD 或转诊风湿科；不能单独诊断类风湿关节炎。',
    };
  },
  note: `Arthritis Rheum 2007/2008. ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const UNDIFFERENTIATED_ARTHRITIS: readonly ClinicalTool[] = [leidenUa];
