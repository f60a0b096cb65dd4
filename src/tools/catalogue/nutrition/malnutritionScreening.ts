import { graded, number, select } from '#/tools/kit/fields';
import { allAnswered, num, sumPoints } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const WEIGHT_LOSS = select('loss', '近 3–6 月非计划体重下降', graded(['<5%', '5–10%', '>10%']));
const ACUTE_ILLNESS = select('acute', '急性病且预计>5 天无法进食', [
  ['2', '是'],
  ['0', '否'],
]);

const must: ClinicalTool = {
  key: 'must',
  name: 'MUST 营养不良筛查',
  short: 'MUST',
  icon: '🥄',
  group: '营养与衰弱',
  desc: '通过 BMI、近期体重下降与急性疾病影响筛查成人营养不良风险。',
  inputs: [
    number('wt', '体重', { unit: 'kg', placeholder: '如 60' }),
    number('ht', '身高', { unit: 'cm', placeholder: '如 165' }),
    WEIGHT_LOSS,
    ACUTE_ILLNESS,
  ],
  compute(v) {
    const history = [WEIGHT_LOSS, ACUTE_ILLNESS];
    const weight = num(v.wt);
    const height = num(v.ht);
    if (!(weight > 0 && height > 0) || !allAnswered(history, v)) return { error: '请完整填写各项' };

    const bmi = denoise(weight / (height / 100) ** 2);
    const bmiPoints = bmi > 20 ? 0 : bmi >= 18.5 ? 1 : 2;
    const score = bmiPoints + sumPoints(history, v);
    const { level, text } = bandOf(score, [
      { from: 2, level: 'high', text: '高风险' },
      { from: 1, level: 'warn', text: '中风险' },
      { from: -Infinity, level: 'ok', text: '低风险' },
    ]);

    return {
      primary: { label: 'MUST 评分', value: score, unit: '分' },
      level,
      lines: [line('BMI', `${round(bmi, 1)}（计 ${bmiPoints} 分）`), line('营养风险', text)],
      interpret:
        '0 低风险（常规复查）、1 中风险（观察、记录摄入）、≥2 高风险（营养科介入、制定营养支持计划）。BMI:>20=0、18.5–20=1、<18.5=2。住院与社区均适用。',
    };
  },
  note: '供执业医师参考；高风险建议营养专业介入。',
};

export const MALNUTRITION_SCREENING: readonly ClinicalTool[] = [must];
