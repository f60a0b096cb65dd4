/*
 * Chooses lipid-lowering goals and treatment text from questionnaire answers. The first tool maps
 * the answers to a Tier through tierOf and derives the targets and wording from that one object.
 * The second splits into a severe and a mild-to-moderate branch, where the ASCVD risk answer
 * changes parts of the text. Both check their leading question first, since the later steps take
 * that answer for granted.
 */
import { GUIDELINE_TOOL, NO_YES, select, visibleIf, yesNo } from '#/tools/kit/fields';
import { DIABETES_LDL_TARGETS } from '#/tools/kit/lipidTargets';
import {
  FOR_PHYSICIANS,
  NOTICE_DOSES_HIDDEN,
  NOTICE_DOSING_PAIR,
  NOTICE_REFERENCE_ONLY,
  NOTICE_REGIMENS_UNVERIFIED,
  NOTICE_TREATMENT_NOT_LISTED,
} from '#/tools/kit/notices';
import { isAnyMissing, isYes, lookUp } from '#/tools/kit/read';
import { cautionLine, line, lineOrCaution } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { CalcResult, ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

/** A risk tier with its LDL-C target in mmol/L. With `halve`, the LDL-C must also fall by more than half. */
type Tier = { name: string; target: number; level: ResultLevel; halve?: true };

const ULTRA_HIGH: Tier = { name: '超高危', target: 1.4, level: 'high', halve: true };
const VERY_HIGH: Tier = { name: '极高危', target: 1.8, level: 'high', halve: true };
/**
 * There is no entry for the option na, so an unassessed risk yields no tier and compute asks for
 * the assessment. High and mid share the target 2.6 and differ in level.
 */
const PRIMARY_TIERS: Record<string, Tier> = {
  high: { name: '高危', target: 2.6, level: 'warn' },
  mid: { name: '中危', target: 2.6, level: 'info' },
  low: { name: '低危', target: 3.4, level: 'ok' },
};

const HALVING = '较基线↓>50%';

/**
 * Picks the tier from answers that are compared as strings, where '2' stands for two or more. A
 * result of undefined means that primary prevention has no usable risk level; compute must handle
 * it before it reads a target. With confirmed ASCVD there is no undefined case: unanswered counts
 * fall back to VERY_HIGH.
 */
function tierOf(v: ToolValues): Tier | undefined {
  if (v.has_ascvd !== 'yes') return lookUp(PRIMARY_TIERS, isYes(v.direct_high) ? 'high' : v.risk_primary);
  // Two severe events are enough alone, while one event needs two high-risk factors. One event
  // with one factor stays VERY_HIGH, target 1.8.
  return v.severe_events === '2' || (v.severe_events === '1' && v.highrisk_n === '2') ? ULTRA_HIGH : VERY_HIGH;
}

const ascvdLdlTarget: ClinicalTool = {
  key: 'ascvd_ldl_target',
  name: 'ASCVD 危险分层与 LDL-C 目标（血脂指南2023）',
  short: '血脂 LDL 目标',
  icon: '🩺',
  ...GUIDELINE_TOOL,
  desc: '按中国血脂管理指南 2023，确定 ASCVD 危险分层与对应的 LDL-C / 非 HDL-C 目标值及起始降脂策略。',
  inputs: [
    select('has_ascvd', '是否已确诊 ASCVD（冠心病/缺血性卒中/外周动脉病等）', [
      ['yes', '是（二级预防）'],
      ['no', '否（一级预防）'],
    ]),
    select(
      'severe_events',
      '【二级】严重 ASCVD 事件次数（ACS<1年/陈旧MI/缺血性卒中/症状性PAD）',
      [
        ['0', '0 次'],
        ['1', '1 次'],
        ['2', '≥2 次'],
      ],
      visibleIf('has_ascvd', 'yes'),
    ),
    select(
      'highrisk_n',
      '【二级】合并高危因素个数（早发冠心病/FH或LDL≥4.9/CABG-PCI史/糖尿病/高血压/CKD3-4/吸烟/LDL≤1.8再发）',
      [
        ['0', '0 个'],
        ['1', '1 个'],
        ['2', '≥2 个'],
      ],
      visibleIf('has_ascvd', 'yes'),
    ),
    yesNo(
      'direct_high',
      '【一级】是否符合直接高危（LDL≥4.9或TC≥7.2 / 糖尿病且≥40岁 / CKD 3-4期任一）',
      visibleIf('has_ascvd', 'no'),
    ),
    select(
      'risk_primary',
      '【一级】若非直接高危：10年 ASCVD 风险评估结果',
      [
        ['low', '低危'],
        ['mid', '中危'],
        ['high', '高危'],
        ['na', '未评估'],
      ],
      visibleIf('has_ascvd', 'no'),
    ),
  ],
  compute(v) {
    if (isAnyMissing(v.has_ascvd)) return { error: '请先选择是否已确诊 ASCVD' };
    const tier = tierOf(v);
    if (!tier) return { error: '一级预防且非直接高危：请先按指南完成 10 年 ASCVD 风险评估（低/中/高危）' };

    const { name, target, level, halve } = tier;
    // Diabetes is just one of several conditions behind these answers, so they can show that it is
    // possible, not that it is present. An unanswered highrisk_n turns into 0 or NaN, and neither
    // is above 0.
    const mayHaveDiabetes = isYes(v.direct_high) || Number(v.highrisk_n) > 0;
    // The non-HDL target is derived from the LDL-C target, so a change to a tier moves both: 1.8
    // gives 2.6 and 3.4 gives 4.2. An absent halve shows as a dash.
    return {
      primary: { label: 'LDL-C 目标', value: `<${target} mmol/L`, unit: '' },
      level,
      lines: [
        line('危险分层', name),
        lineOrCaution(mayHaveDiabetes, '糖尿病', DIABETES_LDL_TARGETS),
        line('降幅要求', halve ? HALVING : '—'),
        line('非 HDL-C 目标', `<${fixed(target + 0.8, 1)} mmol/L`),
        line('起始降脂', '中等强度他汀；不达标→加依折麦布；仍不达标→加 PCSK9i'),
        line('依据', '中国血脂管理指南 2023，Table 8'),
      ],
      interpret: `${NOTICE_REGIMENS_UNVERIFIED} 危险分层为「${name}」，LDL-C 目标 <${target} mmol/L${halve ? `（且${HALVING}）` : ''}。LDL-C 是首要干预靶点，非 HDL-C 目标 = LDL-C 目标 + 0.8 mmol/L。中危且难以定夺者，可参考风险增强因素（Lp(a) ≥500 mg/L、左心室肥厚、早发心血管病家族史、腹型肥胖等），倾向按高危处理。结果须个体化，不替代临床判断。`,
    };
  },
  note: `依据《中国血脂管理指南（2023年）》Table 8；一级预防 10 年风险评估请按指南流程另行完成，${FOR_PHYSICIANS}`,
};

const TRIGLYCERIDE_CLOSING = `${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR} ${NOTICE_TREATMENT_NOT_LISTED} ${NOTICE_DOSES_HIDDEN}`;

/**
 * Builds the severe branch, in which preventing pancreatitis comes first whatever the ASCVD risk
 * is. isHighRisk just adds the statin step to the line on omega-3, to be taken once TG is below
 * 5.6 mmol/L.
 */
function severeTriglyceridesResult(isHighRisk: boolean): CalcResult {
  return {
    primary: { label: '主线', value: '贝特类防胰腺炎 + 极低脂饮食', unit: '' },
    level: 'high',
    lines: [
      cautionLine('严重肾功能不全或透析、活动性肝病、胆囊疾病者禁用贝特类；妊娠者请专科决定用药'),
      line('防胰腺炎（首要）', '目标先降至 <5.6 mmol/L（500 mg/dL）'),
      line(
        '生活方式',
        '极低脂饮食（TG ≥1000 mg/dL 时脂肪占总热量 10–15%，500–999 mg/dL 时 20–25%）；戒酒；限制精制碳水与添加糖；减重；规律运动',
      ),
      line('继发因素', '排查并治疗继发原因，尤其是未控制的糖尿病、甲减、某些药物与大量饮酒；纠正后 TG 常明显下降'),
      line(
        '辅助',
        `必要时加处方 ω-3 脂肪酸【待更新】进一步降 TG${isHighRisk ? '；TG 降至 <5.6 mmol/L（500 mg/dL）后按 ASCVD 风险加他汀降心血管风险' : ''}`,
      ),
      line('依据', 'AHA/ACC 胆固醇指南(2018) / ACC 高甘油三酯专家共识(2021) / 内分泌学会'),
    ],
    interpret: `TG 降至 <5.6 mmol/L（500 mg/dL）后再按 ASCVD 风险加他汀。 ${TRIGLYCERIDE_CLOSING}`,
  };
}

const hypertriglyceridemia: ClinicalTool = {
  key: 'hypertriglyceridemia',
  name: '高甘油三酯血症管理',
  short: '高甘油三酯血症',
  icon: '🧈',
  ...GUIDELINE_TOOL,
  desc: '按甘油三酯程度与 ASCVD 风险，给出贝特类/生活方式/他汀/二十碳五烯酸乙酯方向。',
  inputs: [
    select('tg', '甘油三酯水平', [
      ['mild', '轻-中度（范围【待更新】）'],
      ['severe', '重度（≥500 mg/dL / ≥5.6 mmol/L）'],
    ]),
    select('ascvd_risk', 'ASCVD 或糖尿病高危', NO_YES),
  ],
  compute(v) {
    if (isAnyMissing(v.tg)) return { error: '请选择甘油三酯水平' };
    // This answer may be missing; it then counts as not high risk rather than as an error.
    const isHighRisk = isYes(v.ascvd_risk);
    if (v.tg === 'severe') return severeTriglyceridesResult(isHighRisk);

    return {
      primary: {
        label: '主线',
        value: isHighRisk ? '生活方式 + 他汀（± 二十碳五烯酸乙酯）' : '生活方式为主 + 按风险他汀',
        unit: '',
      },
      level: 'warn',
      lines: [
        line(
          '生活方式（一线）',
          '轻-中度（范围【待更新】）：减重 5–10%、限添加糖与酒精、限总脂、≥150 min/周中等强度运动',
        ),
        line('继发因素', '排查并治疗继发原因（未控糖尿病、甲减、肾病、某些药物）'),
        line('他汀', '按 ASCVD 风险用他汀（10 年风险≥7.5% 或 LDL 升高）；他汀兼降 TG 与心血管事件'),
        line(
          '二十碳五烯酸乙酯',
          isHighRisk
            ? 'ASCVD 或糖尿病高危者，最大耐受剂量他汀下 LDL 已控制而 TG 仍 ≥150 mg/dL：加用二十碳五烯酸乙酯（IPE；REDUCE-IT 试验中 MACE 降低约 25%）'
            : '非高危者一般不需在他汀外加非他汀降脂药',
        ),
        line('依据', 'AHA/ACC 胆固醇指南(2018) / ACC 高甘油三酯专家共识(2021)'),
      ],
      interpret: `轻-中度高甘油三酯血症（范围【待更新】）首先靠生活方式干预（减重、限糖限酒、运动）并治疗继发原因，按 ASCVD 风险使用他汀；ASCVD 或糖尿病高危者，他汀治疗下 LDL 已控制而 TG 仍 ≥150 mg/dL，可加用二十碳五烯酸乙酯。${TRIGLYCERIDE_CLOSING}`,
    };
  },
  note: `依据 AHA/ACC 胆固醇指南(2018) 与 ACC 高甘油三酯专家共识(2021)；用于分层处理方向，${FOR_PHYSICIANS}`,
};

export const LIPID_TREATMENT: readonly ClinicalTool[] = [ascvdLdlTarget, hypertriglyceridemia];
