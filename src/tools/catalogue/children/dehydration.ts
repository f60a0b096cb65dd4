/*
 * Estimates the fluid a dehydrated child has lost, and separately grades dehydration in diarrhoea
 * from four signs. The first tool looks up a percentage by degree and age group and multiplies it
 * by the weight. The second only declares its answers and bands for `pointScore`. They share no
 * data, so the grade from the score does not feed the volume.
 */
import { GUIDELINE_TOOL, number, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { lookUp, num } from '#/tools/kit/read';
import { cautionLineIf, line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

/** `lost` is the lost water in per cent of the weight, for infants and for older children. */
const DEGREES: Record<string, { level: ResultLevel; lost: Record<string, number> }> = {
  mild: { level: 'info', lost: { inf: 5, old: 3 } },
  mod: { level: 'warn', lost: { inf: 10, old: 6 } },
  sev: { level: 'high', lost: { inf: 15, old: 9 } },
};

/**
 * The answer keys `mild`, `mod`, `sev`, `inf` and `old` must match the keys in `DEGREES`. If one
 * is renamed on one side only, its lookup finds nothing and the user is told to complete the form.
 */
const pedsDehydration: ClinicalTool = {
  key: 'peds_dehydration',
  name: '小儿脱水程度与累计损失',
  short: '小儿脱水',
  icon: '🧒',
  ...GUIDELINE_TOOL,
  desc: '按临床脱水程度估算累计液体损失量，指导补液计划。',
  ages: 'children',
  inputs: [
    select('grp', '年龄组', [
      ['inf', '婴幼儿(<2岁)'],
      ['old', '年长儿(≥2岁)'],
    ]),
    select('sev', '脱水程度', [
      ['mild', '轻度（黏膜稍干、尿略少、无明显循环改变）'],
      ['mod', '中度（口干、眼窝/前囟凹陷、皮肤回弹慢、尿少、心率快）'],
      ['sev', '重度（精神差/嗜睡、皮肤回弹很慢、循环不良、无尿）'],
    ]),
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: '如 10' }),
  ],
  compute(v) {
    const weight = num(v.wt);
    const degree = lookUp(DEGREES, v.sev);
    // The `&&` skips the second lookup while no degree is chosen, because there is no `lost` table
    // to read then.
    const percent = degree && lookUp(degree.lost, v.grp);
    // No percentage in the table is 0, so a falsy value can only mean a missing choice. A weight
    // of 0 or NaN fails the comparison as well.
    if (!(degree && percent && weight > 0)) return { error: '请选择年龄组、程度并填写体重' };

    // One per cent of 1 kg is 10 g, or about 10 mL of water, hence the factor 10. A moderate loss
    // in an infant of 10 kg is 10 × 10 × 10 = 1000 mL; in an older child of 20 kg it is 6 × 20 ×
    // 10 = 1200 mL.
    return {
      primary: { label: '累计液体损失(估)', value: round(percent * weight * 10), unit: 'mL' },
      level: degree.level,
      lines: [
        ...cautionLineIf(v.sev === 'sev', '重度脱水：先快速输等张液扩容，再补其余损失'),
        line('估计脱水', `${percent}%`),
      ],
      interpret:
        '累计损失 ≈ 脱水% × 体重(kg) × 10 mL。重度脱水/休克需先快速等张液扩容（如 10–20 mL/kg 生理盐水）。累计损失在维持量基础上分期补充，并随时计入持续丢失。脱水程度评估有主观性，需动态再评估。',
    };
  },
  note: '供执业医师参考；重度脱水/休克按急症先扩容；需动态评估。',
};

/**
 * The severe band starts at 4 of 12 points, so a very slow skin pinch alone reaches it, and so do
 * restlessness and deep breathing together (2 + 2).
 */
const dhaka = pointScore({
  key: 'dhaka',
  name: 'DHAKA 评分（儿童脱水）',
  short: 'DHAKA',
  icon: '💧',
  category: '儿科',
  desc: '急性腹泻患儿四体征脱水严重度评分（达卡医院衍生）。',
  inputs: [
    select(
      'appear',
      'General appearance',
      scoredAnswers('Normal (0)', 'Restless/irritable (+2)', 'Lethargic/unconscious (+4)'),
    ),
    select('resp', 'Respirations', scoredAnswers('Normal (0)', 'Deep (+2)')),
    select('skin', 'Skin pinch', scoredAnswers('Normal (0)', 'Slow (+2)', 'Very slow (+4)')),
    select('tears', 'Tears', scoredAnswers('Normal (0)', 'Decreased (+1)', 'Absent (+2)')),
  ],
  missing: 'Answer all four DHAKA signs.',
  primary: 'DHAKA',
  value: String,
  unit: '/12',
  bands: [
    { from: 4, level: 'high', text: '≥4 — severe dehydration' },
    { from: 2, level: 'warn', text: '2–3 — some dehydration' },
    { from: -Infinity, level: 'ok', text: '0–1 — no dehydration' },
  ],
  lines: (_, { text }) => [line('Severity', text)],
  interpret:
    'Appearance scores 0, 2 or 4; deep respirations 2; skin pinch 0, 2 or 4; tears 0, 1 or 2. Totals of 0–1 mean no, 2–3 some and ≥4 severe dehydration. The score complements the WHO IMCI assessment and is not a sole protocol for choosing intravenous fluids over oral rehydration.',
  note: `DHAKA pediatric diarrhea dehydration score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const DEHYDRATION: readonly ClinicalTool[] = [pedsDehydration, dhaka];
