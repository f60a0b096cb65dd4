/*
 * Turns three answers, on prerequisites, examination and apnoea test, into a verdict on brain
 * death by neurological criteria. `determine` walks them in that order and returns a fixed record
 * of level, verdict and conclusion; `compute` makes sure the answers are valid before it shows
 * that record. The reference lines are the same for each verdict, apart from a caution added to
 * the positive one.
 */
import { GUIDELINE_TOOL, select } from '#/tools/kit/fields';
import { allAnswered, lookUp } from '#/tools/kit/read';
import { cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

type Determination = { level: ResultLevel; verdict: string; conclusion: string };

const PREREQUISITES_UNMET: Determination = {
  level: 'warn',
  verdict: '暂不可判定（先决条件未满足）',
  conclusion:
    '先纠正或排除混杂因素：核心体温 ≥36℃（曾 ≤35.5℃ 者，复温至 ≥36℃ 后再等待 ≥24h，辅助检查不能替代此观察期）；停用镇静药与肌松药并排除中毒；纠正严重的代谢、电解质与酸碱紊乱；维持 SBP≥100 或足够的 MAP、PaCO₂ 35–45，无低氧。',
};

/**
 * The `notall` answer also covers a reflex that can't be examined, so the text deals with both
 * cases.
 */
const REFLEXES_REMAIN: Determination = {
  level: 'info',
  verdict: '不符合（脑干反射/运动未全部消失）',
  conclusion:
    '判定要求昏迷、无诱发运动且全部脑干反射消失。某项反射因损伤或解剖原因无法检查时，需行辅助检查（例外：OCR 无法检查而双侧 OVR 消失者，可继续流程）。',
};

/**
 * Keyed by the codes of the `apnea` select. These rows are reached only with prerequisites met and
 * reflexes absent, which is why `pos` can state the full verdict.
 */
const BY_APNOEA_TEST: Record<string, Determination> = {
  neg: { level: 'info', verdict: '不符合（呼吸暂停试验阴性）', conclusion: '出现自主呼吸动作即不符合脑死亡。' },
  incomplete: {
    level: 'warn',
    verdict: '临床判定不完整 → 需辅助检查',
    conclusion:
      '呼吸暂停试验无法安全完成时，以辅助检查替代（脑血流检查：DSA、TCD、核素显像；2023 指南不认可 CTA；EEG 只反映大脑半球，不反映脑干）。',
  },
  notdone: {
    level: 'info',
    verdict: '待完成呼吸暂停试验',
    conclusion:
      '在最后一次神经系统查体之后进行（成人至少 1 次）；试验前确保无低氧、低血压或低血容量，预充氧，基线 PaCO₂ 35–45。',
  },
  pos: {
    level: 'high',
    verdict: '符合脑死亡临床判定',
    conclusion:
      '先决条件、脑干反射消失与呼吸暂停试验阳性均已满足。死亡时间为最后一次呼吸暂停试验血气（PaCO₂/pH 达标）的报告时间；脊髓反射性运动不排除脑死亡；判定者资质、记录及是否需辅助检查或重复判定，遵医院或当地政策。',
  },
};

/**
 * The order matters: unmet prerequisites outrank whatever the examination and apnoea test show. An
 * empty or unknown `prereq` or `exam` also ends in the first two branches, so the caller has to
 * check the answers itself.
 */
function determine({ prereq, exam, apnea }: ToolValues): Determination | undefined {
  if (prereq !== 'ok') return PREREQUISITES_UNMET;
  if (exam !== 'allabsent') return REFLEXES_REMAIN;
  return lookUp(BY_APNOEA_TEST, apnea);
}

const brainDeath: ClinicalTool = {
  key: 'brain_death',
  name: '脑死亡临床判定（DNC）',
  short: '脑死亡判定',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '成人脑死亡/神经学标准死亡（BD/DNC）临床判定流程（AAN/AAP/CNS/SCCM 2023）。',
  inputs: [
    select('prereq', '先决条件', [
      [
        'ok',
        '全部满足（已知不可逆病因 + 排除混杂[药物中毒/严重代谢-电解质-酸碱/神经肌肉阻滞] + 核温≥36℃ + SBP≥100或MAP足够 + 不缺氧）',
      ],
      ['no', '未全部满足/存在混杂'],
    ]),
    select('exam', '临床查体', [
      ['allabsent', '昏迷无诱发运动 + 瞳孔/角膜/眼脑/眼前庭/咽/咳反射全部消失'],
      ['notall', '存在任一反射/运动反应，或某反射无法评估'],
    ]),
    select('apnea', '呼吸暂停试验', [
      ['pos', '阳性：无自主呼吸，PaCO₂≥60 且较基线↑≥20 mmHg，且 pH<7.30'],
      ['neg', '阴性（出现呼吸动作）'],
      ['incomplete', '无法完成/中止（低氧/低血压/血流动力学不稳）'],
      ['notdone', '尚未进行'],
    ]),
  ],
  compute(v) {
    const determination = determine(v);
    // `determine` yields undefined just for an empty or unknown apnoea code; `allAnswered` catches
    // the rest, such as an empty `prereq` that would read as unmet.
    if (!determination || !allAnswered(brainDeath.inputs, v)) return { error: '请完成三项' };

    // The caution line depends on object identity with the `pos` row, so `determine` must return
    // the row itself.
    return {
      primary: { label: '脑死亡判定', value: determination.verdict, unit: '' },
      level: determination.level,
      lines: [
        ...cautionLineIf(
          determination === BY_APNOEA_TEST.pos,
          '心跳骤停复苏后 24 h 内不判定；国内标准另需 ≥2 项确认试验，儿童还须复判',
        ),
        line('结论', determination.conclusion),
        line(
          '查体项（均须消失）',
          '意识与诱发运动、瞳孔对光反射、角膜反射、眼脑反射（OCR）、眼前庭反射（OVR）、咽反射、咳嗽反射；<6 月龄另加吸吮与觅食反射',
        ),
        line(
          '呼吸暂停试验阳性',
          '无自主呼吸动作，且 PaCO₂≥60 mmHg 并较基线升高 ≥20 mmHg，同时动脉血 pH<7.30；成人在最后一次查体后至少做 1 次',
        ),
        line('辅助检查时机', '仅在临床查体或呼吸暂停试验无法完成时；EEG 只反映大脑半球，不反映脑干'),
        line('依据', 'AAN/AAP/CNS/SCCM 2023 BD/DNC 共识指南（Neurology 2023）'),
      ],
      interpret:
        '脑死亡判定须同时满足：先决条件、全部脑干反射消失、呼吸暂停试验阳性（PaCO₂≥60 且升高 ≥20，pH<7.30）。辅助检查仅用于临床部分无法完成时；须遵守医院政策与判定者资质要求。本工具供执业医师参考，不替代正式判定流程。',
    };
  },
  note: '依据 AAN/AAP/CNS/SCCM 2023；先决条件+全脑干反射消失+呼吸暂停试验阳性(PaCO2≥60且↑≥20，pH<7.30),辅助检查仅当查体/呼吸暂停无法完成,须遵医院政策,供执业医师参考不替代正式流程。',
};

export const BRAIN_DEATH: readonly ClinicalTool[] = [brainDeath];
