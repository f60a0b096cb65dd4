/*
 * Decides whether to start osteoporosis drugs from fracture history, T-score and optional FRAX
 * percentages. compute derives a high-FRAX flag and hands it to planFor, whose ordered tests pick
 * one plan or none; no plan becomes an error. A separate very-high-risk flag then shapes the drug
 * and risk lines, and cautions come last, where they can raise the level without changing the
 * advice.
 */
import { GUIDELINE_TOOL, items, number, PRESENT_ABSENT } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { isYes, num } from '#/tools/kit/read';
import { line, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

/**
 * Without the drugs flag, compute shows the calcium and vitamin D line.
 */
type Plan = { advice: string; diagnosis: string; level: ResultLevel; drugs?: true };

const TREAT = { advice: '建议抗骨松治疗', level: 'warn', drugs: true } as const;

/** Returns the plan, or nothing if both the T-score and a fracture are missing. */
function planFor(v: ToolValues, isFraxHigh: boolean): Plan | undefined {
  const tScore = num(v.tscore);
  const hasOtherFracture = isYes(v.otherfrac);
  // Comes first because a hip or vertebral fracture decides treatment by itself, even with a
  // normal or missing T-score.
  if (isYes(v.hvfrac))
    return {
      advice: '立即启动抗骨松治疗',
      diagnosis: '骨质疏松（髋部/椎体脆性骨折，不依赖骨密度即可诊断）',
      level: 'high',
      drugs: true,
    };
  // Must precede the comparisons, since NaN fails them all and would fall through to the
  // low-bone-mass plans.
  if (Number.isNaN(tScore))
    return hasOtherFracture
      ? {
          ...TREAT,
          advice: '建议测骨密度并按脆性骨折处理，多需抗骨松治疗',
          diagnosis: '有其他部位脆性骨折（缺骨密度）',
        }
      : undefined;
  if (tScore <= -2.5) return { ...TREAT, diagnosis: '骨质疏松（T 值≤-2.5）' };
  if (tScore >= -1)
    return { advice: '一般预防（钙、维生素D、生活方式、防跌倒）', diagnosis: '骨量正常（T≥-1.0）', level: 'ok' };
  // From here T lies strictly between −2.5 and −1, so another fracture, then FRAX, settles the
  // plan.
  if (hasOtherFracture) return { ...TREAT, diagnosis: '骨质疏松（其他部位脆性骨折 + 骨量减少）' };
  if (isFraxHigh) return { ...TREAT, diagnosis: NOTICE_THRESHOLDS_HIDDEN };
  // Asks for FRAX only if both percentages are blank; a hip figure of 2.9 alone is enough to reach
  // the monitoring plan below.
  if ([v.frax_mof, v.frax_hip].map(num).every(Number.isNaN))
    return {
      advice: '建议计算 FRAX 后决定是否用药，同时基础措施',
      diagnosis: '骨量减少（-2.5<T<-1.0）',
      level: 'info',
    };
  return { advice: '基础措施 + 监测，按风险复评', diagnosis: NOTICE_THRESHOLDS_HIDDEN, level: 'info' };
}

const osteoporosis: ClinicalTool = {
  key: 'osteoporosis',
  name: '骨质疏松症抗骨松治疗起始',
  short: '骨松治疗起始',
  icon: '🦴',
  ...GUIDELINE_TOOL,
  desc: '按脆性骨折史、骨密度 T 值与 FRAX 风险，判断是否启动抗骨质疏松药物及强度方向。',
  inputs: [
    ...items(PRESENT_ABSENT, { hvfrac: '髋部或椎体脆性骨折史', otherfrac: '其他部位脆性骨折史' }),
    number('tscore', '骨密度 T 值（最低部位）', { placeholder: '如 -2.7', belowZero: true }),
    number('frax_mof', 'FRAX 10年主要骨质疏松性骨折概率（可选）', { unit: '%', placeholder: '如 22' }),
    number('frax_hip', 'FRAX 10年髋部骨折概率（可选）', { unit: '%', placeholder: '如 3.5' }),
  ],
  compute(v) {
    const major = num(v.frax_mof);
    const hip = num(v.frax_hip);
    // A blank percentage is NaN and compares as false, so either figure can set the flag alone.
    const isFraxHigh = major >= 20 || hip >= 3;
    const plan = planFor(v, isFraxHigh);
    if (!plan) return { error: '请填写骨密度 T 值（或选择脆性骨折史）' };

    // Stricter than the flag above: a major-fracture FRAX of 20 or 30 is high, while 31 is very
    // high.
    const isVeryHighRisk = isYes(v.hvfrac) || major > 30 || hip > 4.5 || num(v.tscore) <= -3;
    const drugs = isVeryHighRisk
      ? NOTICE_THRESHOLDS_HIDDEN
      : '高骨折风险：口服阿仑膦酸钠/利塞膦酸钠等（CrCl <30–35 mL/min 不用）';
    const result: CalcSuccess = {
      primary: { label: '处置', value: plan.advice, unit: '' },
      level: plan.level,
      lines: [
        line('诊断', plan.diagnosis),
        line('骨折风险', isFraxHigh && !isVeryHighRisk ? '高危' : NOTICE_THRESHOLDS_HIDDEN),
        line('药物方向', plan.drugs ? drugs : '钙剂 + 维生素 D + 生活方式（负重运动、戒烟限酒、防跌倒）'),
        line('依据', '原发性骨质疏松症诊疗指南2022'),
      ],
      interpret: `治疗指征：① 髋部或椎体脆性骨折即可诊断骨质疏松并应治疗；② 骨密度 T 值 ≤−2.5 应治疗。所有患者均需补充钙与维生素 D、负重运动、预防跌倒，并排查继发性病因。本工具给方向，不替代个体化决策。 ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
    // A lost minus sign would turn osteoporosis into a normal result, so a T-score of 2.5 or more
    // is questioned. The second caution lifts an 'ok' plan, such as T −1 with FRAX 20, to 'warn'.
    return withCautions(
      result,
      { when: num(v.tscore) >= 2.5, text: 'T 值 ≥2.5 少见：先核对是否漏填负号' },
      {
        when: plan.level === 'ok' && isFraxHigh,
        text: '骨密度正常而 FRAX 高危：核对两者，查继发性原因，由专科评估是否用药',
      },
    );
  },
  note: `依据《原发性骨质疏松症诊疗指南(2022)》；用于抗骨松治疗起始与强度方向，${FOR_PHYSICIANS}`,
};

export const OSTEOPOROSIS_TREATMENT: readonly ClinicalTool[] = [osteoporosis];
