/*
 * Two decision tools choose a treatment for an underactive thyroid and for Graves disease. Each
 * has a function that tests the answers from the most decisive to the least and returns the first
 * match, so the order of the tests is the medical priority. `compute` then turns that match into
 * the headline, the level and the reason, and adds lines that depend on single answers. In the
 * first tool, the chosen `Replacement` object also controls the starting strategy and the dose
 * line.
 */
import { GUIDELINE_TOOL, items, number, PRESENT_ABSENT, select, YES_NO, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DOSES_HIDDEN } from '#/tools/kit/notices';
import { allNumbers, isAnyMissing, isYes, num } from '#/tools/kit/read';
import { cautionLine, cautionLineIf, line, lineIf, lineOrCaution } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

type Replacement = { decision: string; level: ResultLevel; reason: string };

/**
 * Later code recognises this outcome by object identity, not by its text. `replacementFor` must
 * therefore return this constant itself, because a copy would get a starting dose.
 */
const WATCH: Replacement = {
  decision: '暂随访观察',
  level: 'info',
  reason: '亚临床甲减、TSH<10 且无上述因素（尤其老年），可暂随访，3~6 个月复查甲功。',
};

/**
 * This is a separate constant because its starting dose depends on the TSH level.
 * `startingStrategy` and `compute` compare with the object itself to leave out the full
 * replacement dose.
 */
const SUBCLINICAL_IN_PREGNANCY: Replacement = {
  decision: '建议 LT4 替代治疗',
  level: 'warn',
  reason: '妊娠期亚临床甲减（TSH 高于妊娠期参考上限，无特异区间时取 4.0 mU/L），建议治疗。',
};

/**
 * The first match wins. Overt and central disease are settled before TSH is read, so the tests
 * below them concern the subclinical type.
 */
function replacementFor(v: ToolValues): Replacement {
  if (v.type === 'overt')
    return {
      decision: '建议 LT4 替代治疗',
      level: 'warn',
      reason: '临床甲减（TSH 升高 + FT4 降低）需替代治疗，通常需终生。',
    };
  if (v.type === 'central')
    return {
      decision: '建议 LT4 替代（先评估肾上腺皮质功能）',
      level: 'warn',
      reason:
        '中枢性甲减需替代治疗，但用 LT4 前须先评估并纠正可能存在的肾上腺皮质功能不全，以免诱发危象；以 FT4 而非 TSH 为监测目标。',
    };
  // This test must come before the one for pregnancy. A pregnant patient with TSH 10 then gets the
  // full replacement strategy, while TSH 8 gets the pregnancy outcome. If TSH is blank, the
  // comparison is false and the next tests decide.
  if (num(v.tsh) >= 10)
    return { decision: '建议 LT4 替代治疗', level: 'warn', reason: '亚临床甲减且 TSH≥10 mU/L，建议治疗。' };
  if (isYes(v.pregnant)) return SUBCLINICAL_IN_PREGNANCY;
  if (isYes(v.symptoms_ab))
    return {
      decision: '考虑 LT4 替代',
      level: 'info',
      reason: '亚临床甲减、TSH<10，但合并备孕、明显症状、TPOAb 阳性或心血管高危等，可考虑治疗。',
    };
  return WATCH;
}

/**
 * The text follows from the decision first and from the patient's answers second. The two special
 * outcomes must be handled before the general tests for pregnancy and heart disease.
 */
function startingStrategy(replacement: Replacement, v: ToolValues): string {
  if (replacement === WATCH) return '暂无需起始用药，定期随访甲功。';
  if (replacement === SUBCLINICAL_IN_PREGNANCY)
    return '妊娠：起始剂量按 TSH 水平确定（具体剂量按现行指南与本院规程），按妊娠期特异 TSH 目标调整。';
  // Pregnancy comes before the heart question, so a patient with both gets the pregnancy strategy.
  // Subclinical disease below TSH 10 has already returned above.
  if (isYes(v.pregnant)) return '妊娠：完全替代量起始、尽快达标，替代剂量较非孕增加，按妊娠期特异 TSH 目标调整。';
  return isYes(v.cardiac)
    ? '年龄>50岁或缺血性心脏病：小剂量起始、缓慢加量（具体剂量按现行指南与本院规程）。'
    : '年轻、无心脏病者可按完全替代量起始（约 1.6 μg/kg/d）。';
}

const hypothyroid: ClinicalTool = {
  key: 'hypothyroid',
  name: '成人甲减左甲状腺素起始',
  short: '甲减 LT4 起始',
  icon: '🦋',
  ...GUIDELINE_TOOL,
  desc: '按甲减类型、TSH 与心脏/妊娠情况，判断是否启动左甲状腺素及起始策略与估算剂量。',
  ages: 'from14',
  inputs: [
    select('type', '甲减类型', [
      ['overt', '临床甲减（TSH↑ + FT4↓）'],
      ['subclinical', '亚临床甲减（TSH↑、FT4 正常）'],
      ['central', '中枢性甲减（FT4↓、TSH 不高）'],
    ]),
    number('tsh', 'TSH（亚临床用，mU/L）', { unit: 'mU/L', placeholder: '如 8' }),
    select('symptoms_ab', '症状明显 / TPOAb阳性 / 备孕 / 血脂异常等', PRESENT_ABSENT),
    ...items(YES_NO, { cardiac: '年龄>50岁或缺血性心脏病', pregnant: '妊娠' }),
    number('weight', '体重（可选，估算剂量）', { unit: 'kg', param: 'weight', placeholder: '如 60' }),
  ],
  compute(v) {
    // The type is the one mandatory answer. A blank TSH gives a caution instead of an error.
    if (isAnyMissing(v.type)) return { error: '请选择甲减类型' };
    const replacement = replacementFor(v);
    // The rate per kilogram fits the outcomes that start from full replacement. It does not apply
    // to follow-up without a drug, or to subclinical disease in pregnancy, where TSH sets the
    // dose.
    const dosedByWeight = replacement !== WATCH && replacement !== SUBCLINICAL_IN_PREGNANCY;
    // The caution for a blank TSH is for subclinical disease outside pregnancy, because a TSH of
    // 10 or more could change that decision. In pregnancy the decision is treatment at any TSH.
    // The weight just decides whether the 剂量估算 line appears, and that line gives the rate of 1.6
    // μg/kg/d, not a product.
    return {
      primary: { label: '处置', value: replacement.decision, unit: '' },
      level: replacement.level,
      lines: [
        line('判定', replacement.reason),
        ...cautionLineIf(
          v.type === 'subclinical' && !isYes(v.pregnant) && !allNumbers(num(v.tsh)),
          '未填 TSH，以上暂按 TSH<10 判定；TSH≥10 mU/L 者建议治疗',
        ),
        lineOrCaution(dosedByWeight && isYes(v.cardiac), '起始策略', startingStrategy(replacement, v)),
        ...lineIf(
          dosedByWeight && allNumbers(num(v.weight)),
          '剂量估算',
          '完全替代量约 1.6 μg/kg/d（需按甲功滴定；其余剂量按现行指南与本院规程）',
        ),
        line(
          '监测目标',
          '原发性甲减以 TSH 达正常范围为目标（妊娠按特异区间，老年可放宽上限）；起始或调量后 4~6 周复查，妊娠期更密。',
        ),
        line('依据', '成人甲状腺功能减退症诊治指南'),
      ],
      interpret: `${replacement.reason}替代治疗单用 LT4，晨起空腹服用，与钙剂、铁剂、质子泵抑制剂等间隔服用；原发性甲减按 TSH、中枢性甲减按 FT4 调整剂量。本工具给方向，剂量须个体化滴定，不替代临床判断。 ${NOTICE_DOSES_HIDDEN}`,
    };
  },
  note: `依据《成人甲状腺功能减退症诊治指南》；用于是否替代、起始策略与剂量估算，${FOR_PHYSICIANS}`,
};

/**
 * The first match wins, in this order: pregnancy, a reason for surgery, failed drugs, then drugs
 * as the default. Blank answers match none of the tests, so an empty form gets the default.
 */
function gravesTreatment(v: ToolValues): { choice: string; level: ResultLevel; reason: string } {
  // This must come before the plain pregnancy test, which would otherwise recommend the drugs that
  // have already failed or done harm.
  if (isYes(v.pregnant) && isYes(v.atd_fail))
    return {
      choice: '专科会诊：ATD 严重不良反应或大剂量无效者孕中期手术',
      level: 'warn',
      reason:
        '妊娠期禁用 ¹³¹I。曾有粒细胞缺乏、严重肝损伤或血管炎者 MMI 与 PTU 均禁用，短期以 β 受体阻滞剂过渡；仅为停药后复发者仍可用 ATD（孕早期 PTU）。',
    };
  if (isYes(v.pregnant))
    return {
      choice: '抗甲状腺药物（ATD）',
      level: 'warn',
      reason:
        '妊娠期禁用 ¹³¹I；孕早期首选 PTU，孕中期起可换用 MMI；以最低有效剂量使 FT4 维持在正常上限附近；不能耐受药物或需迅速控制者可在孕中期手术。',
    };
  // Surgery wins over failed drugs, so `severity=huge` with `atd_fail=1` does not offer ¹³¹I. The
  // other two severities have no effect on the choice.
  if (isYes(v.malig) || v.severity === 'huge')
    return {
      choice: '手术（甲状腺次全/全切）',
      level: 'warn',
      reason:
        '甲状腺显著肿大伴压迫、可疑或合并恶性肿瘤、或合并需手术的甲旁亢者首选手术；术前用 ATD（曾有严重不良反应者除外）使甲功正常并加用碘剂，以减少出血与危象风险。',
    };
  // Eye disease changes the choice just in this branch, because ¹³¹I is an option here and can
  // make active eye disease worse.
  if (isYes(v.atd_fail)) {
    const reason = 'ATD 规范治疗失败/复发或严重不良反应者，可选 ¹³¹I 或手术。';
    return isYes(v.eye)
      ? {
          choice: '手术或 ¹³¹I（眼病活动期慎用 ¹³¹I）',
          level: 'warn',
          reason: `${reason}¹³¹I 可能加重中重度活动性眼病，故倾向手术，或在糖皮质激素保护下行 ¹³¹I。`,
        }
      : { choice: '¹³¹I 治疗或手术', level: 'warn', reason };
  }
  // A child gets the same choice and level as an adult. The reason differs, with a course of 1–2
  // years or longer instead of 12–18 months.
  return {
    choice: '抗甲状腺药物（ATD，MMI 首选）',
    level: 'info',
    reason: isYes(v.child)
      ? '儿童与青少年首选 ATD（MMI），疗程通常 1–2 年或更长；¹³¹I 与手术用于药物治疗失败或不能耐受者。'
      : '初发、甲状腺轻中度肿大者首选 ATD（MMI），疗程 12–18 个月；也可按患者意愿并权衡利弊选择 ¹³¹I 或手术。',
  };
}

const hyperthyroid: ClinicalTool = {
  key: 'hyperthyroid',
  name: '甲亢治疗方式选择（Graves）',
  short: '甲亢治疗选择',
  icon: '🦋',
  ...GUIDELINE_TOOL,
  desc: '按妊娠、病情/甲状腺大小、恶性/压迫、ATD 失败、眼病、年龄，给出 ATD/¹³¹I/手术的方向。',
  inputs: [
    yesNo('pregnant', '妊娠'),
    select('severity', '病情/甲状腺肿大', [
      ['mild', '较轻、轻中度肿大'],
      ['modsevere', '中重度甲亢'],
      ['huge', '甲状腺巨大/有压迫'],
    ]),
    ...items(PRESENT_ABSENT, {
      malig: '可疑/合并甲状腺恶性或合并需手术甲旁亢',
      atd_fail: 'ATD 规范治疗失败/复发或严重不良反应',
      eye: '中重度活动性 Graves 眼病',
    }),
    yesNo('child', '儿童/青少年'),
  ],
  // There is no error path, because `gravesTreatment` has an answer for any input. The age limit
  // for ¹³¹I appears when a child's drugs have failed, since that is when ¹³¹I comes into
  // question.
  compute(v) {
    const { choice, level, reason } = gravesTreatment(v);
    return {
      primary: { label: '首选治疗', value: choice, unit: '' },
      level,
      lines: [
        line('理由', reason),
        ...cautionLineIf(isYes(v.child) && isYes(v.atd_fail), '¹³¹I 不用于 5 岁以下儿童'),
        line(
          '药物选择',
          '多数情况首选 MMI；妊娠早期、甲状腺危象、重症或 MMI 所致轻度皮疹时用 PTU（儿童避免；严重不良反应者两药不可互换）；β 受体阻滞剂可缓解心悸',
        ),
        cautionLine('发热或咽痛立即停 ATD、查粒细胞；妊娠早期不用 MMI，妊娠与哺乳期禁用 ¹³¹I'),
        line('监测与准备', 'ATD 治疗期间监测肝功能与白细胞；中重度活动性眼病慎用 ¹³¹I；手术需充分术前准备'),
        line('依据', '甲状腺功能亢进症基层诊疗指南2019 / Graves 病诊治共识'),
      ],
      interpret: `${reason}三种治疗各有利弊：ATD 可保留甲状腺功能，但疗程长、复发率较高；¹³¹I 与手术治愈率高、复发少，但甲减更多见。应按病情、年龄、妊娠、眼病、甲状腺大小、合并症与患者意愿个体化选择。本工具给方向，不替代专科评估。 ${NOTICE_DOSES_HIDDEN}`,
    };
  },
  note: `依据《甲状腺功能亢进症基层诊疗指南2019》与 Graves 病诊治共识；用于治疗方式选择方向，${FOR_PHYSICIANS}`,
};

export const THYROID_TREATMENT: readonly ClinicalTool[] = [hypothyroid, hyperthyroid];
