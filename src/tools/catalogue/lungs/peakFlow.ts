/*
 * Predicts an adult's peak expiratory flow from sex, age and height, and grades a measured flow as
 * a percentage of it. Without a measurement the prediction itself is the result, at a neutral
 * level; with one, the percentage takes its place and the prediction moves to the detail lines.
 */
import { number, SEX } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { type Band, bandOf, line, lineIf } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * The regression gives the natural logarithm of the flow in L/min, so `Math.exp` turns it back.
 * Height must be in centimetres: a man of 40 years and 170 cm gets about 629.
 */
function predictedPeakFlow(isFemale: boolean, age: number, heightCm: number): number {
  return Math.exp(
    isFemale
      ? 0.376 * Math.log(age) - 0.012 * age - 58.8 / heightCm + 5.63
      : 0.544 * Math.log(age) - 0.0151 * age - 74.7 / heightCm + 5.48,
  );
}

const PEAK_FLOW_ZONES: readonly Band[] = [
  { from: 80, level: 'ok', text: '绿区（≥80%）' },
  { from: 50, level: 'warn', text: '黄区（50–79%）' },
  { from: -Infinity, level: 'high', text: '红区（<50%）' },
];

const pefrPred: ClinicalTool = {
  key: 'pefr_pred',
  name: '预计呼气峰流速（成人）',
  short: '预计 PEFR',
  icon: '🌬️',
  group: '呼吸',
  desc: '按已发表的回归式（Nunn 与 Gregg）估算成人预计呼气峰流速；填入实测值可得占预计值的百分比。',
  ages: 'from14',
  inputs: [
    SEX,
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 40' }),
    number('ht', '身高', { unit: 'cm', placeholder: '如 170' }),
    number('meas', '实测 PEFR（选填）', { unit: 'L/min', placeholder: '如 450', optional: true }),
  ],
  compute(v) {
    const age = num(v.age);
    const height = num(v.ht);
    // This runs before the input is checked. A missing sex would use the male formula, but the
    // check below refuses it before the number is shown.
    const predicted = predictedPeakFlow(v.sex === 'F', age, height);
    // A height in metres is refused. Its predicted flow would be 0, so that every measurement would look good.
    if (!(v.sex && age > 0 && height > 0 && round(predicted) > 0)) return { error: '请填写性别、年龄与身高' };

    const caution = lineIf(age < 15 || age > 85, '适用范围', '本回归主要来自约 15–85 岁成人');
    const interpret =
      '成人回归式（Nunn 与 Gregg，BMJ 1989）：男 ln PEF = 0.544×ln 年龄 − 0.0151×年龄 − 74.7/身高 + 5.48；女 ln PEF = 0.376×ln 年龄 − 0.0120×年龄 − 58.8/身高 + 5.63（身高 cm，PEF L/min）。个人最佳值优于人群预计值；儿童、不同族群及身高极端者误差大。哮喘急性发作的决策须结合症状、SpO₂ 与个人最佳值。';
    const measured = num(v.meas);
    // An empty field and a 0 both count as not measured, so neither is graded as a red zone.
    if (!(measured > 0))
      return {
        primary: { label: '预计 PEFR', value: round(predicted), unit: 'L/min' },
        level: 'info',
        lines: caution,
        interpret,
      };

    // The unrounded percentage chooses the zone. For a prediction of 629, a measured 501 is shown
    // as 80 % but is slightly less, so it stays in the yellow zone.
    const percent = (100 * measured) / predicted;
    const zone = bandOf(percent, PEAK_FLOW_ZONES);

    return {
      primary: { label: '占预计值', value: round(percent), unit: '%' },
      level: zone.level,
      lines: [
        ...caution,
        line('预计 PEFR', `${round(predicted)} L/min`),
        line('实测', `${round(measured)} L/min`),
        line('哮喘常用带', zone.text),
      ],
      interpret,
    };
  },
  note: '供执业医师参考，不替代临床判断；优先对照患者个人最佳峰流速。',
};

export const PEAK_FLOW: readonly ClinicalTool[] = [pefrPred];
