/*
 * Provides bedside tools for cardiogenic shock: two classifications, a point score and a guide to
 * mechanical support. The classifications look up a record in a constant table and copy its
 * mortality, level and advice onto the card, so the medical content lives in the tables and the
 * code only selects. The score and the guide hand their tables to the shared builders `pointScore`
 * and `topicCard`, which produce the compute functions. Nothing is stored between calls.
 */
import { GUIDELINE_TOOL, items, number, scoredAnswers, select } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_NO_DISPOSITION,
  NOTICE_REFERENCE_ONLY,
  NOTICE_THRESHOLDS_HIDDEN,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, num } from '#/tools/kit/read';
import { adviceLine, cautionsAbove, line, worstLevel } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * Serves both as the options of the stage question and as the lookup table of the result, so a
 * code can't exist in one and be absent from the other. `as const` keeps the levels as literal
 * types instead of plain strings. The percentages are repeated in the interpretation of the tool
 * and must be changed together with it.
 */
const SCAI_STAGES = [
  {
    code: 'A',
    label: 'A 有风险：ACS 或失代偿心衰，无休克、灌注与血压正常',
    mortality: 3,
    level: 'ok',
    advice: '监测；治疗原发病（ACS 再灌注、优化心衰治疗）；密切观察有无进展',
  },
  {
    code: 'B',
    label: 'B 早期/前休克：低血压（SBP<90/MAP<60）或心动过速，但灌注尚好、乳酸正常',
    mortality: 7,
    level: 'warn',
    advice: '仔细评估容量，监测灌注与乳酸；B 期是关键干预窗口（24h 内最易恶化），应早识别并启动休克团队',
  },
  {
    code: 'C',
    label: 'C 经典：低灌注需干预（升压/正性肌力/机械支持），常 CI<2.2、PCWP>15、乳酸>2',
    mortality: 12,
    level: 'high',
    advice:
      '升压药/正性肌力药 ± 机械循环支持（IABP、Impella、ECMO）；以右心导管指导；启动休克团队，考虑转心源性休克中心',
  },
  {
    code: 'D',
    label: 'D 恶化：已干预仍未稳定/需升级支持、乳酸持续升高',
    mortality: 40,
    level: 'high',
    advice: '升级支持（加用血管活性药或机械支持）；尽快确定性治疗与转诊；评估可逆性与治疗目标',
  },
  {
    code: 'E',
    label: 'E 极危：循环衰竭/难治性休克（SBP<80 或 MAP<50 多药支持下）、常伴心脏骤停',
    mortality: 67,
    level: 'high',
    advice: '最大程度复苏与机械支持，必要时 ECPR；多学科评估预后与治疗目标',
  },
] as const;

const scaiShock: ClinicalTool = {
  key: 'scai_shock',
  name: '心源性休克分期（SCAI SHOCK）',
  short: 'SCAI 休克分期',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: 'SCAI A–E 五级心源性休克分期，分层院内死亡风险与升级支持决策。',
  inputs: [
    select('stage', '分期（取最符合者）', SCAI_STAGES),
    select('ca', '是否心脏骤停（CPR/除颤伴昏迷）', [
      ['no', '否'],
      ['yes', '是（加 (A) 修饰）'],
    ]),
  ],
  compute(v) {
    const stage = SCAI_STAGES.find(({ code }) => code === v.stage);
    // An unanswered arrest question is an error and doesn't count as "no"; otherwise the card
    // would claim that there was no arrest.
    if (!stage || !v.ca) return { error: '请选择分期与是否骤停' };

    const hadArrest = v.ca === 'yes';
    const name = `Stage ${stage.code}${hadArrest ? '（A）' : ''}`;

    // An arrest sets a floor of `warn` under the level: stage A rises from `ok` to `warn`, while
    // stage E stays `high`. The percentage remains that of the stage, so the text adds that
    // comatose patients after an arrest are above it.
    return {
      primary: { label: 'SCAI 分期', value: name, unit: '' },
      level: hadArrest ? worstLevel(stage.level, 'warn') : stage.level,
      lines: [
        line(
          '分期',
          `${name}（院内死亡 ≈${stage.mortality}%，据 2019 年心脏 ICU 队列研究）${hadArrest ? '；骤停后昏迷者高于此值' : ''}`,
        ),
        line('处理方向', stage.advice),
        line('动态性', '心源性休克是动态过程，多数患者 24h 内分期会改变；应连续重评，以指导支持的升级或降级'),
        line('骤停修饰', hadArrest ? '已加 (A) 修饰：心脏骤停后昏迷者病程不同，风险更高' : '无心脏骤停'),
        line(
          '说明',
          '分期综合体征、生化（乳酸>2 提示 C 期或更重）与血流动力学（CI<2.2、PCWP）；初次分期不必等待有创监测；应按三轴模型结合年龄、SIRS 与病因（心梗后或心衰所致休克）',
        ),
        line('依据', 'SCAI SHOCK 专家共识（2019）及 2022 年更新；队列研究（JACC 2019）'),
      ],
      interpret: `SCAI 分五期：A 有风险、B 早期、C 经典、D 恶化、E 极危，院内死亡约 3% → 7% → 12% → 40% → 67%；心脏骤停加 (A) 修饰。休克是动态的，须连续重评。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '依据 SCAI SHOCK 共识；A–E 分期+(A)骤停修饰,死亡3→67%,动态须连续重评,供执业医师参考。',
};

/**
 * Indexed first by perfusion (warm or cold) and then by congestion (dry or wet), so the two yes/no
 * findings lead to exactly one of the four classes.
 */
const FORRESTER_CLASSES = {
  warm: {
    dry: {
      numeral: 'I',
      text: '干暖（无淤血无低灌注）',
      mortality: 3,
      level: 'ok',
      advice: '一般无需特殊血流动力学干预，治疗原发病',
    },
    wet: {
      numeral: 'II',
      text: '湿暖（淤血、灌注好）',
      mortality: 9,
      level: 'warn',
      advice: '利尿 + 血管扩张剂（如硝酸甘油）减轻前后负荷',
    },
  },
  cold: {
    dry: {
      numeral: 'III',
      text: '干冷（低灌注、无淤血）',
      mortality: 23,
      level: 'high',
      advice: '先谨慎容量补充（除外低血容量/右室梗死）；仍低灌注加正性肌力药',
    },
    wet: {
      numeral: 'IV',
      text: '湿冷（淤血 + 低灌注，心源性休克）',
      mortality: 51,
      level: 'high',
      advice: '正性肌力/升压药 + 利尿/血管扩张（按血压）± 机械循环支持；评估再灌注',
    },
  },
} as const;

const forrester: ClinicalTool = {
  key: 'forrester',
  name: '急性心梗血流动力学分型（Forrester）',
  short: 'Forrester 分型',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: '按心指数(CI)与肺毛细血管楔压(PCWP)分四型，评估急性心梗/心衰血流动力学与处理。',
  inputs: [
    number('ci', '心指数 CI', { unit: 'L/min/m²', placeholder: '如 2.0' }),
    number('pcwp', '肺毛细血管楔压 PCWP', { unit: 'mmHg', placeholder: '如 22' }),
  ],
  compute(v) {
    const index = num(v.ci);
    const wedge = num(v.pcwp);
    // This check has to come before the comparisons. With NaN both of them would be false, and a
    // missing value would be reported as the harmless Class I.
    if (!allNumbers(index, wedge)) return { error: '请填写 CI 与 PCWP' };

    // Both comparisons are strict, so a CI of 2.2 and a PCWP of 18 are still normal. A CI of 2.19
    // with a PCWP of 18.1 is cold and wet, hence Class IV, while 2.0 with 18 is cold and dry,
    // hence Class III.
    const isLowOutput = index < 2.2;
    const isCongested = wedge > 18;
    const { numeral, text, mortality, level, advice } =
      FORRESTER_CLASSES[isLowOutput ? 'cold' : 'warm'][isCongested ? 'wet' : 'dry'];

    // The card shows the measured values beside their limits, so the reader can see which of the
    // two findings decided the class.
    return {
      primary: { label: 'Forrester 分型', value: `Class ${numeral}`, unit: '' },
      level,
      lines: [
        line('分型', `Class ${numeral}：${text}（经典死亡 ≈${mortality}%）`),
        line(
          '判定',
          `CI ${index}（界值 2.2）${isLowOutput ? '↓低灌注' : '正常'}；PCWP ${wedge}（界值 18）${isCongested ? '↑淤血' : '正常'}`,
        ),
        line('处理方向', advice),
        line(
          '说明',
          '1976 年的分型基于肺动脉导管的有创血流动力学，床旁可用临床“干/湿、暖/冷”分型近似；死亡率出自 1976 年心梗队列，现代再灌注时代已有改善',
        ),
        line('依据', 'Forrester 分型（N Engl J Med 1976）；临床干/湿、暖/冷分型'),
      ],
      interpret: `按 CI（界值 2.2）与 PCWP（界值 18）分四型：I 干暖、II 湿暖、III 干冷、IV 湿冷（心源性休克）。按淤血与低灌注的组合选用利尿剂、血管扩张剂、正性肌力药或机械支持。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: `依据 Forrester 分型（1976）；以 CI 2.2 与 PCWP 18 分干暖/湿暖/干冷/湿冷四型，指导利尿、扩血管与正性肌力治疗，${FOR_PHYSICIANS}`,
};

/**
 * Five yes/no items add up to 1 point each, lactate and eGFR up to 2 each, which makes the maximum
 * 5 + 2 + 2 = 9. Besides its threshold and level, each band carries the mortality and advice that
 * the `lines` callback prints. The limits 4 and 6 are repeated as ranges in `interpret` and
 * `note`.
 */
const cardshock = pointScore({
  key: 'cardshock',
  name: '心源性休克死亡风险（CardShock）',
  short: 'CardShock',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: 'CardShock 评分（7 变量 0–9）预测心源性休克院内死亡，早期分层与升级支持决策。',
  inputs: [
    ...items(scoredAnswers(['0', '否'], '是（1）'), {
      age: '年龄 >75 岁',
      conf: '入院时意识模糊',
      mi: '既往心梗 或 CABG',
      acs: 'ACS 病因',
      lvef: '左室射血分数 <40%',
    }),
    select('lac', '血乳酸', scoredAnswers('<2 mmol/L（0）', '2–4 mmol/L（1）', '>4 mmol/L（2）')),
    select('egfr', 'eGFR', scoredAnswers('>60（0）', '30–60（1）', '<30（2）')),
  ],
  missing: '请完成 7 项',
  primary: 'CardShock',
  value: score => `${score} 分`,
  bands: [
    {
      from: 6,
      level: 'high',
      text: '高危',
      mortality: 77,
      advice: '高危：尽早多学科休克团队、评估机械循环支持、转有经验中心；强化监测与器官支持',
    },
    { from: 4, level: 'warn', text: '中危', mortality: 36, advice: NOTICE_NO_DISPOSITION },
    {
      from: -Infinity,
      level: 'info',
      text: '低危',
      mortality: 9,
      advice: '低危：标准心源性休克处理，监测变化、及时再评估',
    },
  ],
  // Looks at the lactate answer itself, because the total can hide it. Lactate above 4 (2 points)
  // plus age above 75 (1 point) makes 3, a low-risk total with level `info`, yet the card then has
  // the level `warn` and shows this text.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, { when: v.lac === '2', text: '乳酸 >4 mmol/L：严重低灌注，尽早请休克团队，不按低危处理' }),
  // Receives the chosen band with its extra fields, so the lines need no second lookup. A total of
  // 5 prints the middle band with a mortality of 36%.
  lines: (score, { text, mortality, advice }) => [
    line('分级', `${score} 分（0–9）→ ${text}（院内死亡 ≈${mortality}%）`),
    adviceLine('处理方向', advice),
    line(
      '说明',
      '7 个变量涵盖年龄、意识、心脏病史与病因、左室功能、灌注（乳酸）与肾功能（eGFR）；AUC 在推导队列约 0.85、验证队列约 0.71；与 SCAI 分期、IABP-SHOCK II 评分互补',
    ),
    line('依据', 'CardShock 研究（Eur J Heart Fail 2015）'),
  ],
  interpret: `年龄>75 岁、意识模糊、既往心梗或 CABG、ACS 病因、LVEF<40%、乳酸、eGFR 7 个变量，0–9 分，预测心源性休克院内死亡：低危 0–3（≈9%）、中危 4–5（≈36%）、高危 6–9（≈77%）。 ${NOTICE_REFERENCE_ONLY} ${NOTICE_NO_DISPOSITION}`,
  note: `依据 CardShock 评分（2015）；7 变量 0–9，院内死亡低危 0–3（9%）、中危 4–5（36%）、高危 6–9（77%），与 SCAI 分期、IABP-SHOCK II 评分互补，${FOR_PHYSICIANS}`,
});

/**
 * Builds the part that all support topics have in common: the level `warn`, the general principle
 * and the sources. The caller adds the code and label by spreading the result into its topic.
 * Editing a shared row here changes all those topics at once. `as const` keeps the level a literal
 * and the rows fixed pairs.
 */
function supportTopic(headline: string, direction: string) {
  return {
    headline,
    level: 'warn',
    rows: [
      ['建议方向', direction],
      [
        '总原则',
        '临时机械支持装置的推荐等级【待更新】；获益限于特定亚组。应早识别（SCAI 分期、乳酸、神经状态），及时转有经验的中心，按衰竭类型与中心经验个体化选择，并预先制定撤机或升级策略',
      ],
      ['依据', 'IABP-SHOCK II 2012；ECLS-SHOCK 2023；DanGer Shock 2024；2023 ESC ACS 指南；2025 ACC/AHA ACS 指南'],
    ],
  } as const;
}

/**
 * The answer to `type` selects a topic by its code, and the topic's headline becomes the main
 * result: `mech` shows the balloon pump as a bridge. The choice rests on this one answer; no
 * measurements are read, and contraindications appear only as text for the reader.
 */
const mcsIndication = topicCard({
  key: 'mcs_indication',
  name: '机械循环支持/ECMO 指征',
  short: 'MCS/ECMO 指征',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: '按心源性休克衰竭类型选择 IABP/Impella/VA-ECMO，整合近期 RCT 与指南推荐。',
  ask: ['type', '衰竭/休克类型'],
  missing: '请选择类型',
  primary: 'MCS 建议',
  topics: [
    {
      code: 'lv',
      label: '孤立左室衰竭（如 STEMI 相关重度/难治性 CS）',
      ...supportTopic(
        'Impella（微轴流泵）',
        '孤立左室衰竭、STEMI 相关重度或难治性心源性休克：DanGer Shock（2024）显示 Impella CP 改善 STEMI 休克的生存，代价是出血、溶血、急性肾损伤与肢体缺血增多；2025 ACC/AHA 推荐等级【待更新】（重度或难治性 STEMI 休克、有经验的中心）。不推荐常规使用 IABP（IABP-SHOCK II 结果为中性；等级【待更新】）。禁忌：机械主动脉瓣、重度主动脉瓣狭窄、左室血栓、严重外周血管病、室间隔缺损',
      ),
    },
    {
      code: 'refractory',
      label: '难治性休克/心脏骤停/心肺联合衰竭',
      ...supportTopic(
        'VA-ECMO（必要时联合左室卸载）',
        '难治性休克、心脏骤停（ECPR）、严重双室或心肺联合衰竭：VA-ECMO 可同时支持心肺。ECLS-SHOCK（2023）显示常规早期 VA-ECMO 未降低心梗后休克的死亡率且并发症增多，故 2025 ACC/AHA 不建议常规使用（等级【待更新】）；2023 ESC 的意见【待更新】针对 IABP/Impella 失败后的难治性休克。VA-ECMO 增加左室后负荷，常需左室卸载（ECPELLA 即 Impella + ECMO，或 ECMO + IABP）',
      ),
    },
    {
      code: 'rv',
      label: '右室或双室衰竭',
      ...supportTopic(
        '右室支持（Impella RP / ProtekDuo / Bi-Pella）或 VA-ECMO',
        '右室或双室衰竭：据有创血流动力学选择右室辅助装置（Impella RP、ProtekDuo）或双室支持（Bi-Pella），严重者用 VA-ECMO；优化容量与右室后负荷，避免低氧与酸中毒',
      ),
    },
    {
      code: 'mech',
      label: '机械并发症（急性 MR/VSD）需桥接',
      ...supportTopic(
        'IABP 作为桥接',
        '机械并发症（急性二尖瓣反流、室间隔破裂）：IABP 降低后负荷、改善冠脉灌注，作为手术或介入的桥接；尽快行确定性外科或介入修复',
      ),
    },
  ],
  interpret: `按衰竭类型选择：孤立左室衰竭用 Impella【待更新】；难治性休克、骤停或心肺衰竭用 VA-ECMO（按需左室卸载，不常规使用【待更新】）；右室或双室衰竭用右室辅助或 VA-ECMO；机械并发症以 IABP 桥接。各装置已证实的获益【待更新】，须个体化选择。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
  note: '整合 IABP-SHOCK II/ECLS-SHOCK/DanGer Shock 与 2023ESC·2025ACC/AHA；按衰竭类型选 IABP/Impella/VA-ECMO,【待更新】供执业医师参考。',
});

/**
 * The test file finds the tools in this list by key, for example `scai_shock`.
 */
export const CARDIOGENIC_SHOCK: readonly ClinicalTool[] = [scaiShock, forrester, cardshock, mcsIndication];
