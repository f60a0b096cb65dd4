/*
 * Assesses cardiac tamponade and acute pericarditis from answered questions and attaches advice
 * that fits the result. In both tools a small function first classifies the findings, and compute
 * then adjusts the level and the lines for how ill or at risk the patient is. That second step can
 * raise the urgency without changing the verdict, so verdict and level must not be derived from
 * each other. Cautions cover combinations in which the verdict alone does not show the danger.
 */
import { GUIDELINE_TOOL, items, NO_YES, numberedAnswers, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { countYes, isAnyMissing, isYes } from '#/tools/kit/read';
import { cautionLineIf, line, lineIf, withCautions, worstLevel } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

/**
 * The level is a starting point: compute may raise it for an unstable patient, and may replace the
 * advice with a call for an immediate echo.
 */
type Finding = { level: ResultLevel; verdict: string; advice: string };

const LIKELY_TAMPONADE: Finding = {
  level: 'high',
  verdict: '高度提示心脏压塞（积液+塌陷+血流动力学不稳）',
  advice:
    '紧急心包穿刺引流（超声引导）或外科引流；骤停时床旁急行；主动脉夹层或心脏破裂除外：立即心脏外科手术，仅在撑不到手术时少量引流。穿刺前可静脉补液暂时增加前负荷作为桥接',
};
const POSSIBLE_TAMPONADE: Finding = {
  level: 'warn',
  verdict: '可疑心脏压塞',
  advice: '完善超声评估塌陷征象与 IVC；密切监测；若血流动力学恶化，准备紧急心包穿刺',
};
const EFFUSION_ONLY: Finding = {
  level: 'info',
  verdict: '有心包积液，暂无压塞证据',
  advice: '动态超声随访；压塞取决于积液累积速度而非绝对量，警惕快速进展',
};
const NO_EFFUSION_SEEN: Finding = {
  level: 'info',
  verdict: '无积液证据（如未查建议床旁超声）',
  advice: '若临床高度怀疑（颈静脉怒张+低血压+心音遥远、奇脉、PEA），尽快床旁心脏超声',
};

/**
 * The effusion is the entry condition; collapse and instability are then weighed as two signs.
 * Both give LIKELY_TAMPONADE, one gives POSSIBLE_TAMPONADE and none gives EFFUSION_ONLY. An echo
 * answer of unk counts as no collapse seen. The returned objects must be the shared constants,
 * because compute compares by identity.
 */
function tamponadeFinding({ effusion, echo }: ToolValues, isUnstable: boolean): Finding {
  const hasCollapse = echo === 'yes';
  // If the effusion was not examined, a collapse on the echo still suggests a tamponade.
  if (effusion !== 'yes') return effusion === 'unk' && hasCollapse ? POSSIBLE_TAMPONADE : NO_EFFUSION_SEEN;
  if (hasCollapse && isUnstable) return LIKELY_TAMPONADE;
  return hasCollapse || isUnstable ? POSSIBLE_TAMPONADE : EFFUSION_ONLY;
}

const tamponade: ClinicalTool = {
  key: 'tamponade',
  name: '心脏压塞识别与处理',
  short: '心脏压塞',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: '结合临床（Beck 三联/奇脉）与超声征象判定心脏压塞并指导紧急处理。',
  inputs: [
    select('effusion', '超声见心包积液', [
      ['yes', '有'],
      ['no', '无/未见'],
      ['unk', '未查'],
    ]),
    select('echo', '超声压塞征象（右房收缩期塌陷/右室舒张期塌陷/IVC 充盈不塌陷/瓣膜血流呼吸变异）', [
      ['yes', '有≥1 项'],
      ['no', '无'],
      ['unk', '未查'],
    ]),
    select('hemo', '血流动力学', [
      ['stable', '稳定'],
      ['unstable', '低血压/梗阻性休克'],
      ['arrest', 'PEA 骤停'],
    ]),
  ],
  compute(v) {
    if (isAnyMissing(v.effusion, v.echo, v.hemo)) return { error: '请完成选择' };

    const isUnstable = v.hemo !== 'stable';
    const finding = tamponadeFinding(v, isUnstable);
    // True when an unstable patient still lacks an explanation: the effusion is present or
    // unchecked, but tamponade is not yet rated as likely. The comparison is by object identity,
    // so a copy of LIKELY_TAMPONADE would wrongly count as unexplained. An absent effusion is left
    // out because it gets its own caution about other causes.
    const isUnstableWithoutCause = isUnstable && v.effusion !== 'no' && finding !== LIKELY_TAMPONADE;
    const leastLevel = v.hemo === 'arrest' ? 'high' : 'warn';
    // Instability sets a floor and does not lower a level: info becomes warn in shock, and a
    // suspected tamponade goes from warn to high in arrest. A stable patient keeps the level of
    // the finding.
    const level = isUnstable ? worstLevel(finding.level, leastLevel) : finding.level;

    return {
      primary: { label: '压塞评估', value: finding.verdict, unit: '' },
      level,
      lines: [
        ...cautionLineIf(
          isUnstableWithoutCause,
          '患者已休克或骤停，而压塞尚未排除：立即床旁超声；有积液且无其他原因可解释时，不要等待进一步恶化，紧急心包引流（主动脉夹层或心脏破裂者先手术，撑不到时少量引流）',
        ),
        ...cautionLineIf(
          isUnstable && v.effusion === 'no',
          '休克或骤停而未见积液：立即查张力性气胸、大面积肺栓塞、低血容量等其他原因',
        ),
        line('处理方向', isUnstableWithoutCause ? '立即床旁超声，同时准备心包引流' : finding.advice),
        line(
          '临床征象',
          'Beck 三联（低血压、颈静脉怒张、心音遥远；内科患者常不完整）；奇脉（吸气时收缩压下降 >10 mmHg；房间隔缺损、重度肺动脉高压、主动脉瓣反流或舒张压高时可缺如）；多有窦性心动过速；心电图低电压或电交替',
        ),
        line(
          '超声征象',
          '右房收缩期塌陷（敏感）、右室舒张早期塌陷（特异）、IVC 充盈不塌陷（敏感）、瓣膜血流随呼吸变异（超声奇脉，出现早且敏感）',
        ),
        ...cautionLineIf(
          level !== 'info',
          '避免正压通气（骤停者除外）与高 PEEP（降低前负荷）、过度利尿及血管扩张剂；引流才是确定性治疗，单靠药物不能解除',
          '避免',
        ),
        line('依据', 'ESC 心包疾病指南 2015；床旁超声（POCUS）评估'),
      ],
      interpret: `心脏压塞须综合临床与超声判断：积液伴右房/右室塌陷或 IVC 充盈，且血流动力学不稳者，紧急心包穿刺或引流（主动脉夹层或心脏破裂者先手术），补液作为桥接；避免正压通气（骤停者除外）、利尿剂与血管扩张剂。Beck 三联常不完整，奇脉与超声征象更敏感。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '结合 Beck 三联/奇脉与超声(右房右室塌陷/IVC充盈)；不稳者紧急心包穿刺,补液为桥,避免正压通气/利尿,供执业医师参考。',
};

/**
 * Needs both parts: without a compatible presentation even five criteria end in the last return.
 * With one, two or more criteria confirm, exactly one makes it possible and zero does not support
 * it.
 */
function pericarditisGrade(isCompatible: boolean, criteria: number): { verdict: string; text: string } {
  if (isCompatible && criteria >= 2)
    return { verdict: '确诊', text: `急性心包炎：确诊（2025 ESC）——有相符临床表现，且附加标准 ${criteria} 项（≥2）。` };
  if (isCompatible && criteria === 1)
    return {
      verdict: '可能',
      text: '急性心包炎：可能（2025 ESC）——有相符临床表现，但附加标准仅 1 项；建议补查 CRP、超声心动图，必要时 CMR。',
    };
  return { verdict: '不支持', text: '急性心包炎：不支持（2025 ESC）——未同时满足相符临床表现与至少 1 项附加标准。' };
}

const HIGH_RISK_FEATURES =
  '主要：发热 >38℃、亚急性起病、积液 >20 mm、心脏压塞、NSAID 治疗 1 周无效；次要：心肌心包炎、免疫抑制、创伤、口服抗凝';

const acutePericarditis: ClinicalTool = {
  key: 'acute_pericarditis',
  name: '急性心包炎诊断（ESC 2025）',
  short: '急性心包炎',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: 'ESC 2025：以相符临床表现为前提、按附加标准数分级（确诊/可能/不支持）诊断急性心包炎，并提示高危住院指征。',
  inputs: [
    select('presentation', '临床表现（入门条件，不计数）', [
      ['typical', 'A 典型心包炎性胸痛（锐痛/胸膜性，前倾坐位减轻、吸气/平卧加重）'],
      ['other', 'B 其他与心包炎相符的临床表现（医师判断：非典型胸痛、老年人气促、房颤等室上性心律失常、右心衰体征）'],
      ['none', 'C 无相符临床表现'],
    ]),
    ...items(NO_YES, { rub: '心包摩擦音', ecg: '心电图：新出现的 PR 段压低或广泛 ST 段抬高' }),
    select('crp', 'CRP 升高', [
      ['0', '否'],
      ['1', '是'],
      ['na', '未检测'],
    ]),
    select('eff', '新发或加重的心包积液', NO_YES),
    select('cmr', 'CMR：心包水肿和/或延迟强化（LGE）', [
      ['0', '否'],
      ['1', '是'],
      ['na', '未做'],
    ]),
    select('highrisk', `高危特征（${HIGH_RISK_FEATURES}）`, numberedAnswers(['无', '有任一'])),
  ],
  compute(v) {
    // The list has to match the 5 in the criteria line, and highrisk stays out because it is not a
    // criterion. An answer of na passes the check for missing answers and adds nothing to the
    // count.
    const answers = [v.rub, v.ecg, v.crp, v.eff, v.cmr];
    if (isAnyMissing(...answers, v.highrisk)) return { error: '请完成各项' };

    const isCompatible = v.presentation === 'typical' || v.presentation === 'other';
    const criteria = countYes(...answers);
    // Has to agree with pericarditisGrade, whose verdict is unsupported in the opposite cases;
    // otherwise the level and the treatment line would contradict the verdict.
    const isSupported = isCompatible && criteria >= 1;
    const isHighRisk = isYes(v.highrisk);
    const levelIfSupported = isHighRisk ? 'high' : 'warn';
    const careIfSupported = isHighRisk
      ? '→ 建议住院、查病因（警惕细菌性/肿瘤/系统性疾病）'
      : '→ 多数可门诊经验性抗炎治疗并随访';
    const { verdict, text } = pericarditisGrade(isCompatible, criteria);

    const result: CalcSuccess = {
      primary: { label: '急性心包炎', value: verdict, unit: '' },
      level: isSupported ? levelIfSupported : 'info',
      lines: [
        line('诊断分级（2025 ESC）', text),
        line('附加标准', `${criteria}/5 项（摩擦音/ECG/CRP/积液/CMR）`),
        ...lineIf(
          !isCompatible && criteria >= 1,
          '提示',
          `另：存在 ${criteria} 项客观心包受累证据但无相符临床表现，2025 分级不适用；请复核病史与症状（无症状心包受累少见，如药物相关），必要时 CMR，孤立心包积液按心包积液路径评估。`,
        ),
        ...lineIf(
          isSupported && v.presentation === 'other',
          '提示',
          '临床表现为非典型（医师判断），请先排除急性冠脉综合征、肺栓塞、主动脉夹层等。',
        ),
        ...lineIf(isYes(v.ecg), 'ECG', 'ECG 改变提示合并心肌受累，请查肌钙蛋白并排查心肌炎。'),
        line('危险分层', isSupported ? careIfSupported : '不支持心包炎：请排查急性冠脉综合征、肺栓塞、主动脉夹层等'),
        line(
          '支持检查',
          'ESR 或白细胞升高可支持诊断，但不计入附加标准。首诊四项检查：心电图、经胸超声、胸片、炎症指标及肌钙蛋白（评估心肌受累）',
        ),
        ...lineIf(
          isSupported,
          '治疗',
          '一线为阿司匹林或 NSAID 加秋水仙碱；口服抗凝者避免前两者，严重肾功能不全或透析者三者都不用（请肾内科），排除感染后可改用小剂量糖皮质激素；疗程以 CRP 为指导；其余特发性或病毒性者不以糖皮质激素为一线（增加复发）；限制运动，直至症状消失且 CRP 正常（合并心肌炎者数月）',
        ),
        line('高危特征', HIGH_RISK_FEATURES),
        line('依据', NOTICE_THRESHOLDS_HIDDEN),
      ],
      interpret: `心包本身无电活动，心电图改变（PR 段压低、广泛 ST 段抬高）提示合并心肌炎症，应排查心肌炎并与 STEMI 鉴别。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
    // An unsupported diagnosis has level info, which would play down a fever or a large effusion.
    // The caution brings the final level to warn, as in the tested case with a typical
    // presentation, no criteria and highrisk=1.
    return withCautions(result, {
      when: isHighRisk && !isSupported,
      text: '有高危特征：未达诊断标准也先做超声，排除大量积液与压塞',
    });
  },
  note: '相符临床表现+附加标准≥2项确诊、1项可能，否则不支持； CRP·CMR 计入附加标准，ESR·WBC 仅支持。',
};

export const PERICARDIAL_DISEASE: readonly ClinicalTool[] = [tamponade, acutePericarditis];
