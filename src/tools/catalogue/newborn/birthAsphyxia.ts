import { ABSENT_PRESENT, GUIDELINE_TOOL, number, scoredAnswers, select, visibleIf } from '#/tools/kit/fields';
import { NOTICE_DOSES_HIDDEN, NOTICE_GUIDELINE_OUTDATED, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, isYes, leadingInteger, lookUp, num } from '#/tools/kit/read';
import { adviceLine, type BandStart, bandOf, cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

/** The next action of the resuscitation. The result shows `headline` and `detail` as one sentence. */
type Action = { level: ResultLevel; headline: string; detail: string };

const ROUTINE_CARE: Action = {
  level: 'ok',
  headline: '常规护理/观察',
  detail: '（保暖、擦干、按需清理气道）；呼吸费力或持续发绀时考虑 CPAP 或常压给氧，并监测 SpO₂',
};
const START_VENTILATION: Action = {
  level: 'high',
  headline: '立即正压通气',
  detail:
    '（PPV 40–60 次/分；足月儿用空气 21%，早产儿用空氧混合；右腕放置 SpO₂ 探头）。有效通气是最关键的一步，通气不佳时按 MR SOPA 矫正',
};

const AFTER_VENTILATION: readonly (Action & BandStart)[] = [
  {
    from: 100,
    level: 'info',
    headline: '有效自主呼吸者逐步减停 PPV',
    detail: '（HR≥100）：转复苏后监护，监测 SpO₂；仍呼吸暂停/喘息则继续 PPV，考虑喉罩或气管插管',
  },
  {
    from: 60,
    level: 'warn',
    headline: '继续并优化 PPV',
    detail: '（HR 60–99）：确保有效通气，按 MR SOPA 矫正；考虑喉罩或气管插管',
  },
  {
    from: -Infinity,
    level: 'high',
    headline: '胸外按压 3:1 + 100% 氧',
    detail: '（HR<60）：每分钟 90 次按压 + 30 次通气 = 120 个动作，建立高级气道（气管插管或喉罩）',
  },
];

const AFTER_COMPRESSIONS: readonly (Action & BandStart)[] = [
  {
    from: 60,
    level: 'warn',
    headline: '停止按压，继续 PPV',
    detail: '（HR≥60）：40–60 次/分，直至心率 >100 且建立自主呼吸',
  },
  {
    from: -Infinity,
    level: 'high',
    headline: '给予肾上腺素，继续按压与 PPV',
    detail:
      '（HR 仍<60）：首选脐静脉或骨髓腔，亦可经 ETT，每 3–5 分钟重复；查找并处理低血容量（生理盐水或输血）、气胸等可逆病因',
  },
];

const RESUSCITATION_STAGES: Record<string, { name: string; next: (rate: number, breathing: boolean) => Action }> = {
  initial: {
    name: '初步评估',
    next: (rate, breathing) => (rate >= 100 && breathing ? ROUTINE_CARE : START_VENTILATION),
  },
  ppv30: { name: '有效 PPV 30s 后', next: rate => bandOf(rate, AFTER_VENTILATION) },
  cc60: { name: '按压+通气 60s 后', next: rate => bandOf(rate, AFTER_COMPRESSIONS) },
};

const nrp: ClinicalTool = {
  key: 'nrp',
  name: '新生儿复苏决策（NRP）',
  short: '新生儿复苏 NRP',
  icon: '👶',
  ...GUIDELINE_TOOL,
  desc: '按心率与复苏阶段给出新生儿复苏下一步（PPV→胸外按压→肾上腺素），依据 AHA/AAP NRP。',
  ages: 'newborns',
  inputs: [
    select('stage', '当前阶段', [
      ['initial', '初步评估（出生/初步步骤后）'],
      ['ppv30', '已有效 PPV 30 秒后'],
      ['cc60', '已按压+通气 60 秒后'],
    ]),
    number('hr', '当前心率', { unit: '次/分', placeholder: '如 80' }),
    select(
      'breathing',
      '呼吸（仅初步评估时需要）',
      [
        ['ok', '呼吸规则有力'],
        ['apnea', '呼吸暂停/喘息'],
      ],
      visibleIf('stage', 'initial'),
    ),
  ],
  compute(v) {
    const rate = num(v.hr);
    if (!allNumbers(rate)) return { error: '请填写当前心率' };
    const stage = lookUp(RESUSCITATION_STAGES, v.stage);
    if (!stage) return { error: '请选择当前阶段' };

    const isBreathing = v.breathing === 'ok';
    const { level, headline, detail } = stage.next(rate, isBreathing);
    const breathingText = v.stage === 'initial' ? `；呼吸${isBreathing ? '规则' : '暂停/喘息'}` : '';

    return {
      primary: { label: '下一步', value: headline, unit: '' },
      level,
      lines: [
        line('当前', `阶段：${stage.name}；心率 ${rate} 次/分${breathingText}`),
        line('下一步', headline + detail),
        line(
          '关键阈值',
          'HR<100 或呼吸暂停/喘息 → PPV；有效 PPV 30s 后 HR<60 → 胸外按压 3:1 + 100% 氧；按压+通气 60s 后 HR 仍<60 → 肾上腺素。心率上升是通气有效的最佳指标',
        ),
        line('依据', 'AHA 2025 新生儿复苏算法图'),
      ],
      interpret: `按心率逐级处理：HR<100 或呼吸暂停/喘息行 PPV（最关键的一步）；有效 PPV 30s 后 HR<60，行胸外按压 3:1（90 + 30）、100% 氧并建立高级气道；按压+通气 60s 后仍<60，经脐静脉或骨髓腔给予肾上腺素并查找可逆病因。${NOTICE_REFERENCE_ONLY} 导管前 SpO₂ 目标（AHA 2025 算法图）：2 min 65–70%、3 min 70–75%、4 min 75–80%、5 min 80–85%、10 min 85–95%。 ${NOTICE_DOSES_HIDDEN} ${NOTICE_GUIDELINE_OUTDATED('2025 AHA/AAP Part 5, PMID 41122887')}`,
    };
  },
  note: '依据 AHA/AAP NRP；HR<100→PPV、PPV后<60→按压、按压后<60→肾上腺素，供执业医师参考。',
};

const SARNAT_STAGES = [
  { from: 3, level: 'high', severity: '重度', picture: '昏迷/木僵、松软、反射消失、脑干与自主神经抑制，EEG 抑制' },
  {
    from: 2,
    level: 'warn',
    severity: '中度',
    picture: '嗜睡迟钝、张力减低、惊厥常见、副交感（瞳孔缩小/心动过缓），约 2–14 天',
  },
  { from: 1, level: 'info', severity: '轻度', picture: '过度警觉、张力正常或稍高、反射活跃、交感兴奋、无惊厥，多<24h' },
] as const;

function coolingAdvice(stage: number, isAsphyxiaInWindow: boolean, hasLoneModerateSign: boolean): string {
  if (stage < 2) return '1 期（轻度）一般不行亚低温；密切监测，若进展为中重度且符合标准则重新评估';
  if (isAsphyxiaInWindow && hasLoneModerateSign)
    return '仅 1 项中度表现且无惊厥，尚未达亚低温试验入选标准：立即请 NICU 评估，生后 6 h 内反复查体并行 aEEG';
  return isAsphyxiaInWindow
    ? '符合：中重度 HIE（2–3 期）+ 围产期窒息证据 + 胎龄≥35 周 + 生后<6h → 启动亚低温治疗（目标 33–34℃，持续 72h，全身或选择性头部降温），持续监护并行 aEEG/EEG'
    : '脑病为中重度，但窒息证据、胎龄或时间窗未全部满足或尚未确认；请核实脐血血气、Apgar、复苏史与生后小时龄，在 6 小时窗内尽快决定（有 ≥2 项中重度表现或惊厥即应评估）';
}

const sarnat: ClinicalTool = {
  key: 'sarnat',
  name: '新生儿缺氧缺血性脑病分期（Sarnat）',
  short: 'Sarnat 分期(HIE)',
  icon: '👶',
  ...GUIDELINE_TOOL,
  desc: '按意识/张力/反射/自主神经/惊厥对新生儿 HIE 分度（1–3 期），并提示亚低温治疗指征。',
  inputs: [
    select('consciousness', '意识水平', scoredAnswers('过度警觉/激惹（1）', '嗜睡/迟钝（2）', '昏迷/木僵（3）')),
    select('tone', '肌张力', scoredAnswers('正常或稍高（1）', '减低（2）', '松软（3）')),
    select('reflexes', '原始反射（吸吮/拥抱）', scoredAnswers('活跃/正常（1）', '减弱（2）', '消失（3）')),
    select(
      'autonomic',
      '自主神经',
      scoredAnswers(
        '交感为主（瞳孔散大/心动过速）（1）',
        '副交感为主（瞳孔缩小/心动过缓）（2）',
        '抑制（瞳孔固定/不稳）（3）',
      ),
    ),
    select('seizures', '惊厥', ABSENT_PRESENT),
    select('asphyxia', '围产期窒息证据(脐血pH≤7.0或BE≤−12 / 10minApgar≤5 / 需复苏) 且 胎龄≥35周 且 生后<6h', [
      ['no', '不满足'],
      ['yes', '满足'],
    ]),
  ],
  compute(v) {
    const domains = [v.consciousness, v.tone, v.reflexes, v.autonomic].map(leadingInteger);
    if (!allNumbers(...domains)) return { error: '请完成意识/张力/反射/自主神经 4 项' };

    const {
      from: stage,
      level,
      severity,
      picture,
    } = bandOf(Math.max(...domains, isYes(v.seizures) ? 2 : 1), SARNAT_STAGES);
    const hasLoneModerateSign = stage === 2 && !isYes(v.seizures) && domains.filter(grade => grade === 2).length === 1;

    return {
      primary: { label: 'Sarnat 分期', value: `${stage} 期（${severity}）`, unit: '' },
      level,
      lines: [
        line('分期', `${stage} 期 ${severity}：${picture}`),
        ...cautionLineIf(stage >= 2, '亚低温须在生后 6 h 内开始：立即请 NICU 决定'),
        line('亚低温指征', coolingAdvice(stage, v.asphyxia === 'yes', hasLoneModerateSign)),
        line(
          '处理方向',
          '支持治疗：维持正常体温（避免高热）、血糖、电解质、灌注与氧合；控制惊厥；多模态评估预后（神经系统查体的演变、aEEG/EEG、MRI）',
        ),
        line(
          '说明',
          '按意识、肌张力、原始反射、自主神经、惊厥与 EEG 的整体表现分期（任一项达 3 期表现即为重度；有中度表现或惊厥至少为 2 期）；是判断严重度、亚低温决策与预后的核心工具',
        ),
        line('依据', 'Sarnat 分期；亚低温试验 CoolCap、NICHD、TOBY；国内 HIE 指南'),
      ],
      interpret: `Sarnat 1 期（轻度）过度警觉、交感兴奋；2 期（中度）嗜睡、张力减低、常有惊厥；3 期（重度）昏迷、松软、反射消失。2–3 期且有围产期窒息证据、胎龄≥35 周、生后<6h 为亚低温指征（33–34℃，72h）；仅 1 项中度表现且无惊厥者须先经 NICU 评估。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '依据 Sarnat 分期与亚低温 RCT；2–3 期+窒息证据+6h内为亚低温指征，供执业医师参考。',
};

const apgar = pointScore({
  key: 'apgar',
  name: 'Apgar 评分',
  short: 'Apgar',
  icon: '👶',
  group: '产科与新生儿',
  desc: '新生儿出生后状态评分（心率/呼吸/肌张力/反射/肤色），总分 0–10。',
  inputs: [
    select('hr', '心率', [
      ['0', '0 无'],
      ['1', '1 <100次/分'],
      ['2', '2 ≥100次/分'],
    ]),
    select('resp', '呼吸', [
      ['0', '0 无'],
      ['1', '1 慢/不规则/弱'],
      ['2', '2 良好/哭声响'],
    ]),
    select('tone', '肌张力', [
      ['0', '0 松弛'],
      ['1', '1 四肢稍屈'],
      ['2', '2 活动好'],
    ]),
    select('reflex', '反射（弹足底等）', [
      ['0', '0 无反应'],
      ['1', '1 皱眉'],
      ['2', '2 哭/咳嗽/喷嚏'],
    ]),
    select('color', '肤色', [
      ['0', '0 青紫/苍白'],
      ['1', '1 躯干红四肢青'],
      ['2', '2 全身红润'],
    ]),
  ],
  missing: '请完成全部 5 项',
  primary: 'Apgar 评分',
  bands: [
    { from: 7, level: 'ok', text: '正常（7–10）' },
    { from: 4, level: 'warn', text: '轻度抑制（4–6）' },
    { from: -Infinity, level: 'high', text: '重度抑制（0–3）' },
  ],
  cautions: (_score, _band, v) => [
    { when: v.hr !== '2' || v.resp === '0', text: '心率 <100 次/分或无呼吸：立即正压通气，不等评分' },
  ],
  lines: (_, { text }) => [adviceLine('判读', text)],
  interpret:
    '通常在出生后 1 分钟、5 分钟评估（必要时 10 分钟）。≥7 且心率 ≥100 次/分者一般状态良好。Apgar 低不等同于窒息或缺氧缺血性脑病，不应单独用于诊断或判断预后，需结合脐血气、复苏过程等综合判断。',
  note: '供执业医师参考；不单独用于诊断窒息或预后。',
});

export const BIRTH_ASPHYXIA: readonly ClinicalTool[] = [nrp, sarnat, apgar];
