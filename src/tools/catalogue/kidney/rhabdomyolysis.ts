/*
 * Builds treatment advice for muscle breakdown from a required CK level and two optional findings.
 * The compute method rejects a missing CK level, then gets the fluid text from fluidAdvice and the
 * headline from treatmentHeadline. Both helpers look at the kidney finding before the CK level, so
 * that it overrides large infusions in the headline and in the details alike.
 */
import { GUIDELINE_TOOL, items, PRESENT_ABSENT, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DOSING_PAIR, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { isAnyMissing, isYes } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * With a kidney finding the CK level is ignored, so even a high CK leads to the advice to stop
 * large volumes. Otherwise a value other than 'high' gets the text for a mild rise, which relies
 * on the caller having rejected a missing level.
 */
function fluidAdvice(ck: string | undefined, hasKidneyInjury: boolean): string {
  if (hasKidneyInjury)
    return '已有容量超负荷，或补足容量后仍少尿/无尿：停止大量补液，按出量限制入量；仅低血容量者继续补液';
  return ck === 'high'
    ? '立即大量静脉补液【待更新】，维持尿量，持续至肌红蛋白尿清除；持续无尿或容量超负荷即停'
    : 'CK 轻度升高仍可能继续上升（24–120 h 达峰）：补液并系列监测 CK 与肾功能，按容量与尿量调整';
}

function treatmentHeadline(ck: string | undefined, isHyperkalaemic: boolean, hasKidneyInjury: boolean): string {
  if (hasKidneyInjury) return isHyperkalaemic ? '处理高钾 + 评估透析；补液按容量状态' : '评估透析；补液按容量状态';
  // The two halves are chosen independently: a mild CK with high potassium gives '补液 + 处理高钾'.
  return `${ck === 'high' ? '大量补液' : '补液'} + ${isHyperkalaemic ? '处理高钾' : '监测'}`;
}

const rhabdomyolysis: ClinicalTool = {
  key: 'rhabdomyolysis',
  name: '横纹肌溶解处理',
  short: '横纹肌溶解',
  icon: '💪',
  ...GUIDELINE_TOOL,
  desc: '按 CK 程度、高钾与肾功能，给出大量补液、监测与透析指征方向。',
  inputs: [
    select('ck', 'CK 水平', [
      ['high', 'CK >1000 U/L 或 >5×ULN'],
      ['mild', '轻度升高（<1000，仍可能上升）'],
    ]),
    ...items(PRESENT_ABSENT, { hyperkalemia: '高钾血症', aki: '难治高钾 / 严重 AKI / 容量超负荷' }),
  ],
  compute(v) {
    if (isAnyMissing(v.ck)) return { error: '请选择 CK 水平' };
    const isHyperkalaemic = isYes(v.hyperkalemia);
    // The flag is wider than its name. The question behind it also covers refractory high
    // potassium and volume overload, which is why it stops large infusions.
    const hasKidneyInjury = isYes(v.aki);
    const fluids = fluidAdvice(v.ck, hasKidneyInjury);
    // The general rule is to infuse large volumes. This could harm patients with a kidney injury and patients whose CK
    // is only slightly raised, so the text begins with special advice for them.
    const adviceBeforeGeneralRule = hasKidneyInjury || v.ck !== 'high' ? `${fluids}。一般原则：` : '';
    // The level is at least 'warn', even for a mild CK without other findings, because CK may
    // still be climbing.
    return {
      primary: { label: '处置', value: treatmentHeadline(v.ck, isHyperkalaemic, hasKidneyInjury), unit: '' },
      level: isHyperkalaemic || hasKidneyInjury ? 'high' : 'warn',
      lines: [
        line('补液（基石）', `${fluids}；补液前不用甘露醇/袢利尿（可恶化肾灌注），利尿仅在充分扩容后用于容量超负荷`),
        line(
          '高钾血症',
          isHyperkalaemic
            ? '高钾是最紧急的威胁，按高钾急症处理：钙剂稳定心肌，葡萄糖 + 胰岛素、碳酸氢钠促钾内移，降钾树脂或透析清除；持续心电监护'
            : '密切监测血钾（每 4–6 h），警惕高钾致命性心律失常',
        ),
        line(
          '监测',
          '每 4–6 h 查电解质（钾、钙、磷、镁）；系列监测 CK、肌红蛋白与肾功能；血气；心电图。低钙通常不纠正，除非有症状或伴严重高钾；高磷用磷结合剂',
        ),
        line('碱化尿液', '不常规推荐（无随机试验证实获益）；尿 pH<6.5 且尿量充足时可考虑等张碳酸氢钠，目标尿 pH>6.5'),
        line(
          '透析',
          hasKidneyInjury
            ? '存在难治性高钾、严重 AKI 或容量超负荷：尽早肾内科会诊评估肾脏替代治疗'
            : '出现难治高钾、严重 AKI 或容量超负荷时考虑透析',
        ),
        line('并发症/诱因', '评估骨筋膜室综合征（疼痛、张力增高、感觉或运动障碍→筋膜切开）与 DIC；去除并治疗病因'),
        line('依据', '横纹肌溶解处理（大量补液为核心；碱化/甘露醇证据有限）'),
      ],
      interpret: `${adviceBeforeGeneralRule}尽早大量静脉补液（用量【待更新】），维持尿量直至肌红蛋白尿清除，以预防急性肾损伤；高钾是最紧急的威胁。出现容量超负荷或持续无尿即停止大量补液。碱化尿液与甘露醇证据有限、不常规使用，扩容前不用甘露醇或袢利尿剂；难治性高钾、严重 AKI 或容量超负荷时透析；评估骨筋膜室综合征与 DIC，并去除病因。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `依据横纹肌溶解处理（大量补液为核心）；用于补液/监测/透析方向，${FOR_PHYSICIANS}`,
};

export const RHABDOMYOLYSIS: readonly ClinicalTool[] = [rhabdomyolysis];
