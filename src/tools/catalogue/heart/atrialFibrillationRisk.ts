import { items, number, PRESENT_ABSENT, SEX, select, yesNo } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { num, weighYes } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/** In per cent, by score. The cohort did have fewer strokes at 8 than at 7. */
const YEARLY_STROKE_RISK = [0.2, 0.6, 2.2, 3.2, 4.8, 7.2, 9.7, 11.2, 10.8, 12.2];

const cha2ds2vasc: ClinicalTool = {
  key: 'cha2ds2vasc',
  name: 'CHA₂DS₂-VASc 房颤卒中风险',
  short: 'CHA₂DS₂-VASc',
  icon: '🫀',
  group: '循环',
  desc: '非瓣膜性房颤患者卒中/血栓栓塞风险评分，指导抗凝决策。',
  inputs: [
    number('age', '年龄', { unit: '岁', placeholder: '如 70' }),
    SEX,
    ...items(PRESENT_ABSENT, {
      chf: '充血性心衰/左室功能不全',
      htn: '高血压',
      dm: '糖尿病',
      stroke: '卒中/TIA/血栓栓塞史',
      vasc: '血管疾病(心梗/外周动脉/主动脉斑块)',
    }),
  ],
  compute(v) {
    const age = num(v.age);
    if (Number.isNaN(age) || !v.sex) return { error: '请填写年龄与性别' };

    const agePoints = age >= 75 ? 2 : age >= 65 ? 1 : 0;
    const score = agePoints + (v.sex === 'F' ? 1 : 0) + weighYes({ chf: 1, htn: 1, dm: 1, stroke: 2, vasc: 1 }, v);
    const { level, text } = bandOf(score, [
      { from: 2, level: 'warn', text: '≥2 分通常建议口服抗凝（结合 HAS-BLED 与患者意愿）。' },
      { from: 1, level: 'info', text: '可考虑抗凝（男 1 分/女仅性别 1 分时多不需）。' },
      { from: -Infinity, level: 'ok', text: '卒中风险低。' },
    ]);

    return {
      primary: { label: 'CHA₂DS₂-VASc', value: score, unit: '分' },
      level,
      lines: [
        line('估计年卒中风险', `${YEARLY_STROKE_RISK[score]}%`),
        line(
          '按中国 2023',
          '中国 2023 指南用 CHA₂DS₂-VASc-60：60–64 岁计 1 分、65–74 岁计 2 分，比本页多计 1 分（仅在这两个年龄段）；本页按原版计分。',
        ),
      ],
      interpret: `评分越高卒中/血栓栓塞风险越高（处理方向依据 2012 年瑞典队列研究，Friberg 2012，PMID 22246443）。${text} 女性单纯性别 1 分在无其他危险因素时一般不作为抗凝起点。`,
    };
  },
  note: '年卒中风险百分比取自 2012 年瑞典队列研究（Friberg 2012，PMID 22246443），而非 Chest 2010 的表（0、1.3、2.2、3.2、4.0）。计分本身依据 Lip 2010。ESC AF / 中国房颤指南指导抗凝阈值。供执业医师参考；适用于非瓣膜性房颤。',
};

const hasbled = pointScore({
  key: 'hasbled',
  name: 'HAS-BLED 抗凝出血风险',
  short: 'HAS-BLED',
  icon: '🩸',
  group: '循环',
  desc: '房颤抗凝患者大出血风险评分，识别并纠正可控危险因素。',
  inputs: [
    ...items(PRESENT_ABSENT, {
      htn: '未控制高血压(SBP>160)',
      renal: '肾功能异常(透析/移植/Cr>200μmol/L)',
      liver: '肝功能异常(慢性肝病或胆红素>2×/转氨酶>3×)',
      stroke: '卒中史',
      bleed: '出血史或出血倾向',
      inr: 'INR 不稳定(华法林)',
    }),
    yesNo('elderly', '年龄 >65 岁'),
    select('drug', '合用抗血小板/NSAID', PRESENT_ABSENT),
    select('alcohol', '酗酒(≥8 单位/周)', PRESENT_ABSENT),
  ],
  primary: 'HAS-BLED',
  unit: '分',
  bands: [
    { from: 3, level: 'high', text: '高危' },
    { from: 2, level: 'warn', text: '中危' },
    { from: -Infinity, level: 'info', text: '低危' },
  ],
  lines: (_, { text }) => [line('出血风险', text)],
  interpret:
    '≥3 分提示大出血风险升高，应纠正可控因素（血压、合用药、酗酒、INR 管理）并加强随访——但高分本身不是抗凝禁忌，需与卒中风险（CHA₂DS₂-VASc）权衡。',
  note: 'HAS-BLED 首见于 Pisters 2010（Chest 2010）；ESC AF / 中国房颤指南用于识别并纠正可控出血因素。供执业医师参考；高出血风险不等于禁用抗凝，需权衡获益。',
});

export const ATRIAL_FIBRILLATION_RISK: readonly ClinicalTool[] = [cha2ds2vasc, hasbled];
