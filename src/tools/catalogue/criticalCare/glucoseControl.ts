/*
 * Rates one blood glucose reading of an ICU patient and adds the advice that goes with it. The
 * reading is first converted to mg/dL, the unit of both band tables. The population then picks the
 * table, and the matching band supplies level, status and advice together. A caution about the
 * unit is attached last, from the reading as typed.
 */
import { GUIDELINE_TOOL, number, select } from '#/tools/kit/fields';
import { glucoseUnitCaution } from '#/tools/kit/glucoseUnit';
import { NOTICE_DOSES_HIDDEN, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { isAnyMissing, num } from '#/tools/kit/read';
import { type Band, bandOf, line, lineOrCaution, withCautions } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Used in both directions: 10 mmol/L becomes 180 mg/dL for the bands, and the value is divided
 * again for the printed mmol/L.
 */
const MGDL_PER_MMOL = 18;

type GlucoseBand = Band & { advice: string };

/**
 * Closes both tables. It has no lower limit, so it takes whatever lies below 70.
 */
const HYPOGLYCAEMIA: GlucoseBand = {
  from: -Infinity,
  level: 'high',
  text: '低血糖（<70 mg/dL）',
  advice: '立即纠正低血糖（静脉葡萄糖），停用或减少胰岛素并复测；调整方案以防再发',
};
/**
 * Carries no limit because the tables differ: exactly 180 is still in range for the general group
 * but already in this band for the special one. `as const` keeps the level as the literal 'warn'
 * when it is spread into a band.
 */
const ABOVE_TARGET = {
  level: 'warn',
  text: '高于目标',
  advice:
    '≥180 mg/dL（10 mmol/L）起始或强化静脉胰岛素（SSC 2026 推荐 92）；排查 DKA/HHS（血钾 <3.5 mmol/L 先补钾再用胰岛素）、感染、激素、肠外营养等原因',
} as const;

const GENERAL_BANDS: readonly GlucoseBand[] = [
  { above: 180, ...ABOVE_TARGET },
  { from: 140, level: 'ok', text: '目标范围内', advice: '维持当前方案，按方案规律监测血糖' },
  {
    from: 70,
    level: 'info',
    text: '低于目标下限',
    advice: '低于目标（140–180 mg/dL）：减量或暂停胰岛素（DKA、1 型糖尿病者不可停，改加葡萄糖），警惕低血糖、密切监测',
  },
  HYPOGLYCAEMIA,
];

/**
 * No entry here has the level `ok`: from 70 to just under 180 the tool withholds a verdict on the
 * target.
 */
const SPECIAL_POPULATION_BANDS: readonly GlucoseBand[] = [
  { from: 180, ...ABOVE_TARGET },
  {
    from: 70,
    level: 'info',
    text: '特定人群目标待更新',
    advice: '特定人群：本工具不判定目标是否达标（目标待更新）；≥180 mg/dL 起始胰岛素',
  },
  HYPOGLYCAEMIA,
];

const icuGlucose: ClinicalTool = {
  key: 'icu_glucose',
  name: '重症患者血糖控制',
  short: 'ICU 血糖控制',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '按当前血糖与人群给出 ICU 血糖目标（多数 140–180 mg/dL【未核】）与处理方向，避免强化控制致低血糖。',
  ages: 'from14',
  inputs: [
    number('glucose', '当前血糖', { placeholder: '如 200' }),
    select('unit', '单位', [
      ['mgdl', 'mg/dL'],
      ['mmol', 'mmol/L'],
    ]),
    select('population', '人群', [
      ['general', '多数重症患者（目标 140–180【未核】）'],
      ['tight', '术后/心脏/神经等特定人群'],
    ]),
  ],
  compute(v) {
    const reading = num(v.glucose);
    if (!(reading > 0)) return { error: '请填写当前血糖' };
    // No unit is assumed, because a reading of 10 is severe hypoglycaemia in mg/dL but the upper
    // target limit in mmol/L.
    if (isAnyMissing(v.unit, v.population)) return { error: '请选择单位与人群' };

    // Floating-point residue is removed before the value meets exact limits such as 180, but the
    // value is not rounded to a whole number. So 7.75 mmol/L becomes 139.5, prints as 140 and
    // still counts as below target.
    const mgdl = denoise(v.unit === 'mmol' ? reading * MGDL_PER_MMOL : reading);
    const isSpecialPopulation = v.population === 'tight';
    const { level, text, advice } = bandOf(mgdl, isSpecialPopulation ? SPECIAL_POPULATION_BANDS : GENERAL_BANDS);

    const result: CalcSuccess = {
      primary: { label: '血糖', value: `${round(mgdl)} mg/dL`, unit: '' },
      level,
      lines: [
        line('血糖', `${round(mgdl)} mg/dL（${round(denoise(mgdl / MGDL_PER_MMOL), 1)} mmol/L）`),
        line('目标范围', isSpecialPopulation ? '待更新' : '常规 140–180 mg/dL（7.8–10.0 mmol/L）【未核】'),
        lineOrCaution(level === 'high', '状态 / 处理', `${text} —— ${advice}`),
        line(
          '说明',
          '多数 ICU 患者目标 140–180 mg/dL【未核】；持续 ≥180 起始静脉胰岛素输注（ICU 首选）。NICE-SUGAR 显示强化控制（80–110）增加死亡与低血糖，应避免；特定人群（术后/心脏/神经）目标待更新，且须避免低血糖；规律监测，<70 立即处理',
        ),
        line('依据', 'ADA 2026 住院血糖标准 / NICE-SUGAR(NEJM 2009) / SCCM / SSC 2026 推荐 92'),
      ],
      interpret: `多数 ICU 患者血糖目标 140–180 mg/dL（7.8–10.0 mmol/L）【未核】，持续 ≥180 起始静脉胰岛素输注。强化控制（80–110 mg/dL）在 NICE-SUGAR 中增加死亡与严重低血糖，应避免；特定人群目标待更新；<70 立即处理；围术期目标【待更新】。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSES_HIDDEN}`,
    };
    // Gets the typed reading instead of `mgdl`, because the question is whether that number fits
    // the chosen unit. Both 8 mg/dL and 45 mmol/L draw the caution.
    return withCautions(result, glucoseUnitCaution(reading, v.unit === 'mmol' ? 'mmol/L' : 'mg/dL'));
  },
  note: '依据 ADA 2026 / NICE-SUGAR / SCCM；多数重症目标 140–180 mg/dL【未核】（≥180 起始胰岛素，SSC 2026 推荐 92），避免强化控制，供执业医师参考。',
};

export const GLUCOSE_CONTROL: readonly ClinicalTool[] = [icuGlucose];
