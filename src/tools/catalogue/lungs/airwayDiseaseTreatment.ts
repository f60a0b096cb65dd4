/*
 * Turns a few bedside answers into treatment directions for stable asthma, asthma attacks and COPD
 * exacerbations. The two asthma tools are table lookups: the chosen severity selects a row, and
 * compute spreads its texts over the result lines. The COPD tool instead derives its advice from
 * rules on symptoms, ventilation and pH, and adds a caution at the end. Each compute checks for
 * required answers first, if it has any, and returns an error object rather than a partial result.
 */
import { GUIDELINE_TOOL, items, number, PRESENT_ABSENT, select, yesNo } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DIRECTION_NOT_JUDGEMENT,
  NOTICE_DIRECTION_REFERENCE,
  NOTICE_DOSING_PAIR,
  NOTICE_REGIMENS_UNVERIFIED,
} from '#/tools/kit/notices';
import { countYes, isAnyMissing, isYes, lookUp, num } from '#/tools/kit/read';
import { cautionLineIf, line, lineIf, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ResultLevel } from '#/tools/types';

/** A step of asthma treatment. The reliever is ICS-formoterol in `track1`, mostly a SABA (salbutamol) in `track2`. */
type Step = { step: number; level: ResultLevel; track1: string; track2: string };

/**
 * Steps 1 and 2 share this treatment and differ only in their step number. The const assertion
 * keeps the level as the literal 'ok'; widened to string, it would no longer fit the level of a
 * Step.
 */
const AS_NEEDED = {
  level: 'ok',
  track1: '按需低剂量 ICS-福莫特罗（AIR，无需每日维持）',
  track2: '用 SABA 时同时低剂量 ICS（或低剂量 ICS 每日维持）+ SABA 缓解',
} as const;
/**
 * Has to end with the ICS-LABA dose, because TOP_STEP appends （MART） directly to it for track 1.
 * The two together read 高剂量 ICS-LABA（MART）.
 */
const REFERRAL = '转呼吸专科评估表型；加 LAMA、考虑生物制剂；必要时高剂量 ICS-LABA';

/**
 * Keyed by the answers of the sym field. The answer s5 has no row on purpose: compute falls back
 * to TOP_STEP for it.
 */
const GINA_STEPS: Record<string, Step> = {
  s1: { step: 1, ...AS_NEEDED },
  s2: { step: 2, ...AS_NEEDED },
  s3: {
    step: 3,
    level: 'info',
    track1: '低剂量 ICS-福莫特罗维持+缓解（MART）',
    track2: '低剂量 ICS-LABA 维持 + SABA 缓解',
  },
  s4: {
    step: 4,
    level: 'warn',
    track1: '中剂量 ICS-福莫特罗 MART',
    track2: '中/高剂量 ICS-LABA + SABA 缓解（可加 LAMA）',
  },
};
/**
 * The row for s5, and also for any other answer that GINA_STEPS doesn't know. An unknown key
 * therefore leads to the specialist referral and not to a mild step.
 */
const TOP_STEP: Step = { step: 5, level: 'high', track1: `${REFERRAL}（MART）`, track2: REFERRAL };

const asthmaGina: ClinicalTool = {
  key: 'asthma_gina',
  name: '哮喘 GINA 阶梯治疗',
  short: '哮喘 GINA 阶梯',
  icon: '🌬️',
  ...GUIDELINE_TOOL,
  desc: '按症状负荷确定 GINA 治疗步级(1–5)，给出首选 Track 1(ICS-福莫特罗)与备选 Track 2 方案。',
  inputs: [
    select('sym', '症状/控制水平', [
      ['s1', '症状≤2天/周、肺功能正常'],
      ['s2', '症状>2天/周但非每天'],
      ['s3', '大多数天有症状/夜醒≥1次每周/肺功能下降'],
      ['s4', '每天症状/夜醒频繁/低肺功能'],
      ['s5', '上述治疗下仍未控制或重度哮喘'],
    ]),
    select('track', '缓解药路径', [
      ['t1', 'Track 1（首选·ICS-福莫特罗缓解）'],
      ['t2', 'Track 2（SABA/ICS-SABA 缓解）'],
    ]),
  ],
  // Both answers are required, since the symptoms select the row and the track selects the column.
  // With s3 and t2, the row is step 3 and the text is its track2, low-dose ICS-LABA plus SABA.
  compute(v) {
    if (isAnyMissing(v.sym, v.track)) return { error: '请选择症状水平与缓解药路径' };
    const { step, level, track1, track2 } = lookUp(GINA_STEPS, v.sym) ?? TOP_STEP;
    // Decides both the regimen and the reliever line, so the two can't contradict each other. An
    // answer other than t1 counts as track 2.
    const formoterol = v.track === 't1';
    return {
      primary: { label: 'GINA 步级', value: `第 ${step} 步`, unit: '' },
      level,
      lines: [
        line('首选方案', formoterol ? track1 : track2),
        line('缓解药', formoterol ? '低剂量 ICS-福莫特罗（按需）' : 'SABA 或 ICS-SABA（按需）'),
        line('通则', '成人/青少年均应含 ICS、不可单用 SABA；升阶前先查吸入技术/依从性/触发因素'),
        line('依据', 'GINA 2026'),
      ],
      interpret: `GINA 按症状负荷分为第 1–5 步。Track 1（首选）全程以低剂量 ICS-福莫特罗为缓解药：第 1–2 步仅按需使用，第 3 步起维持加缓解（MART），第 4 步中剂量 MART，第 5 步转专科并加 LAMA 或生物制剂；Track 2 以 SABA 或 ICS-SABA 缓解，需每日 ICS 维持。良好控制 ≥3 个月后可降阶，但不停用 ICS。儿童剂量与急性发作另有规定。本工具给方向，不替代个体化评估。 ${NOTICE_REGIMENS_UNVERIFIED}`,
    };
  },
  note: `依据 GINA 2026 全球哮喘策略；用于成人/青少年阶梯治疗方向，${FOR_PHYSICIANS}`,
};

/**
 * What one severity of attack leads to. A row without an escalation, such as mild, gets no line
 * for it.
 */
type Attack = { triage: string; level: ResultLevel; bronchodilator: string; steroid: string; escalation?: string };

/**
 * Severe and life-threatening attacks share this text, so the steroid advice stays the same for
 * both.
 */
const SYSTEMIC_STEROID = '尽早全身糖皮质激素：口服泼尼松或静脉甲泼尼龙';

/**
 * Keyed by the severity answers except life, which has its row in LIFE_THREATENING.
 */
const ATTACKS: Record<string, Attack> = {
  mild: {
    triage: '轻-中度：可门诊/社区处理',
    level: 'info',
    bronchodilator: '反复吸入 SABA（沙丁胺醇，每 20 min 1 次，共 1 h）',
    steroid: '加大 ICS或口服泼尼松（剂量与疗程待更新）',
  },
  severe: {
    triage: '重度：急诊处理',
    level: 'warn',
    bronchodilator: 'SABA + 异丙托溴铵（SAMA）雾化吸入，必要时持续雾化',
    steroid: SYSTEMIC_STEROID,
    escalation: '初始治疗反应不佳/重症：静脉硫酸镁（20 min 内）',
  },
};
/**
 * Also the fallback for a severity without a row in ATTACKS. A new answer that is added to the
 * select but not to the table would thus be shown as life-threatening, not as mild.
 */
const LIFE_THREATENING: Attack = {
  triage: '危及生命：急诊/ICU，准备气管插管与机械通气',
  level: 'high',
  bronchodilator: '持续 SABA + 异丙托溴铵雾化',
  steroid: SYSTEMIC_STEROID,
  escalation: '静脉硫酸镁（20 min）；密切监测血气与意识，必要时机械通气',
};

const asthmaExacerbation: ClinicalTool = {
  key: 'asthma_exacerbation',
  name: '哮喘急性发作处理',
  short: '哮喘急性发作',
  icon: '😮‍💨',
  ...GUIDELINE_TOOL,
  desc: '按发作严重度给出支气管舒张剂、全身激素、氧疗与升级/转诊方向。',
  inputs: [
    select('severity', '发作严重度', [
      ['mild', '轻-中度'],
      ['severe', '重度'],
      ['life', '危及生命（嗜睡/昏迷/寂静胸）'],
    ]),
  ],
  compute(v) {
    if (isAnyMissing(v.severity)) return { error: '请选择发作严重度' };
    // The empty default for escalation is falsy. It serves as both the condition and the text of
    // the optional line below.
    const { triage, level, bronchodilator, steroid, escalation = '' } = lookUp(ATTACKS, v.severity) ?? LIFE_THREATENING;
    return {
      primary: { label: '严重度与处置', value: triage, unit: '' },
      level,
      lines: [
        line('分诊', triage),
        line('支气管舒张剂', bronchodilator),
        line('全身激素', steroid),
        line('氧疗', '控制性氧疗，目标 SpO₂【待更新】（成人）'),
        ...lineIf(escalation, '升级', escalation),
        line(
          '注意',
          '脱离过敏原或诱因；不用静脉氨茶碱/茶碱（疗效差、风险高）；异丙托溴铵仅用于重度发作；治疗 1 h 后评估症状、SpO₂ 与肺功能；出院前调整控制药物并安排随访',
        ),
        line('依据', '支气管哮喘防治指南2020 / GINA'),
      ],
      interpret: `哮喘急性发作按严重度处理，以反复吸入 SABA、尽早全身糖皮质激素与控制性氧疗（SpO₂ 目标【待更新】）为基础；重度加用异丙托溴铵并考虑静脉硫酸镁；危及生命者入急诊/ICU，准备机械通气。去除诱因，不用静脉茶碱，1 h 后评估疗效，出院时调整控制药物。${NOTICE_DIRECTION_REFERENCE} ${NOTICE_REGIMENS_UNVERIFIED} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `依据《支气管哮喘防治指南2020》与 GINA；用于急性发作处理方向，${FOR_PHYSICIANS}`,
};

/**
 * None of the inputs is required here: a symptom left blank counts as absent, and with no answers
 * at all the tool still gives a result, without an indication for antibiotics.
 */
const aecopd: ClinicalTool = {
  key: 'aecopd',
  name: '慢阻肺急性加重（AECOPD）处理',
  short: 'AECOPD 处理',
  icon: '💨',
  ...GUIDELINE_TOOL,
  desc: '按 Anthonisen 三主症与通气需求判断抗菌指征，并给出激素、支扩、氧疗与通气方向。',
  inputs: [
    ...items(PRESENT_ABSENT, { dyspnea: '呼吸困难加重', sputum_vol: '痰量增加', sputum_purulent: '痰液变脓' }),
    yesNo('vent', '需有创或无创机械通气'),
    number('ph', '动脉血 pH（可选）', { param: 'ph', placeholder: '如 7.30' }),
    select('pseudomonas', '铜绿假单胞菌危险因素', PRESENT_ABSENT),
  ],
  compute(v) {
    const symptoms = countYes(v.dyspnea, v.sputum_vol, v.sputum_purulent);
    const isVentilated = isYes(v.vent);
    // Three symptoms necessarily include purulent sputum, so this one condition covers both "all
    // three" and "two with pus". Dyspnoea with more sputum counts 2 but fails without pus;
    // dyspnoea with purulent sputum counts 2 and passes. Ventilation is enough on its own, even
    // with 0 of 3.
    const needsAntibiotics = isVentilated || (symptoms >= 2 && isYes(v.sputum_purulent));
    // Chosen whether or not antibiotics are indicated, but shown only if they are. Risk factors
    // for Pseudomonas change the drug, never the indication.
    const regimen = isYes(v.pseudomonas)
      ? '有铜绿危险因素：环丙沙星，或抗铜绿假单胞菌 β-内酰胺 ± 氨基糖苷'
      : '无铜绿危险因素：阿莫西林/克拉维酸（或左氧氟沙星/莫西沙星）；疗程【待更新】';
    // A blank pH doesn't count as acidotic, which keeps the field optional. The limit itself is
    // excluded: 7.35 gives no caution, 7.34 does.
    const isAcidotic = num(v.ph) < 7.35;
    // The level follows the need for antibiotics and ventilation alone. The pH changes only the
    // ventilation line here and comes into the level later, through the caution.
    const result: CalcSuccess = {
      primary: { label: '抗菌药物', value: needsAntibiotics ? '有指征，建议使用' : '暂不推荐', unit: '' },
      level: isVentilated ? 'high' : needsAntibiotics ? 'warn' : 'info',
      lines: [
        line(
          '抗菌指征(Anthonisen)',
          `主症 ${symptoms}/3${needsAntibiotics ? '：满足（三症全 / 含脓痰两症 / 需通气）' : '：不满足'}`,
        ),
        line('抗菌方案', needsAntibiotics ? regimen : '暂不推荐抗菌药物（仅 1 种症状，或 2 种但无脓痰且无需通气）'),
        ...cautionLineIf(!needsAntibiotics, '合并肺炎者仍须用抗菌药物'),
        line('全身激素', '泼尼松龙 40 mg/d × 5 天（或雾化布地奈德【待更新】替代）'),
        line('支扩+氧疗', '短效支气管扩张剂 SABA±SAMA；控制性氧疗目标 SpO₂【待更新】'),
        line(
          '通气',
          isAcidotic
            ? '呼吸性酸中毒/严重呼吸困难：无创通气（NIV）；NIV 失败/意识障碍/血流动力学不稳定→有创通气'
            : '出现呼吸性酸中毒或严重呼吸困难时启用 NIV',
        ),
        line('依据', 'AECOPD 诊治中国专家共识2023 / GOLD'),
      ],
      interpret: `抗菌指征（Anthonisen）：三项主症俱全；两项主症且含脓痰；或需有创/无创机械通气。全身激素用泼尼松龙 40 mg/d × 5 天；控制性氧疗（SpO₂ 目标【待更新】），避免 CO₂ 潴留；呼吸性酸中毒或严重呼吸困难时用 NIV；同时处理诱因（感染、心衰）并确保吸入装置使用正确。${NOTICE_DIRECTION_NOT_JUDGEMENT} ${NOTICE_REGIMENS_UNVERIFIED} ${NOTICE_DOSING_PAIR}`,
    };
    // Added last because the caution can raise the finished level. Without an antibiotic
    // indication the level is info, and a pH of 7.24 turns it into warn. A ventilated patient
    // stays at high.
    return withCautions(result, {
      when: isAcidotic,
      text: 'pH <7.35：若 PaCO₂ >45 mmHg 即有无创通气指征；需通气者亦有抗菌指征',
    });
  },
  note: `依据《AECOPD 诊治中国专家共识2023》与 GOLD；用于抗菌指征与处理方向，${FOR_PHYSICIANS}`,
};

export const AIRWAY_DISEASE_TREATMENT: readonly ClinicalTool[] = [asthmaGina, asthmaExacerbation, aecopd];
