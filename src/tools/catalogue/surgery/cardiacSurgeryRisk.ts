/*
 * Defines three heart surgery cards and exports them as one list. The ACEF card does its own
 * arithmetic: it validates the answers, then returns a value with its rows. The Thakar card hands
 * questions, points and bands to pointScore, and shows the text of the band that the total falls
 * in. The EuroSCORE II card goes through topicCard and gives fixed text with a pointer to the
 * official calculator, so no risk figure is calculated there.
 */
import { GUIDELINE_TOOL, items, number, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { OFFICIAL_CALCULATORS, USE_OFFICIAL_CALCULATOR } from '#/tools/kit/officialCalculators';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, leadingInteger, num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

const acef: ClinicalTool = {
  key: 'acef',
  name: 'ACEF 评分（心脏手术风险）',
  short: 'ACEF',
  icon: '❤️',
  category: '心血管',
  desc: '床旁心脏手术病死提示：年龄/射血分数 + 肌酐>2.0 mg/dL 则 +1。',
  inputs: [
    number('age', 'Age', { unit: 'years', param: 'age', placeholder: 'e.g. 72' }),
    number('ef', 'LVEF', { unit: '%', param: 'ef', placeholder: 'e.g. 50' }),
    select('cr2', 'Creatinine >2.0 mg/dL', scoredAnswers('No (0)', 'Yes (+1)')),
  ],
  // Adds the creatinine code to age over LVEF: 72 / 50 = 1.44, and code 1 makes it 2.44. The sum
  // uses the unrounded ratio, and rounding is left to the display.
  compute(v) {
    const age = num(v.age);
    const ejectionFraction = num(v.ef);
    const creatinine = leadingInteger(v.cr2);
    const ratio = age / ejectionFraction;
    // The negated conjunction makes NaN fail as well, since comparisons with NaN are false. The
    // ratio may be computed before this check because an LVEF of 0 gives Infinity rather than an
    // exception, and is rejected here. allNumbers covers the creatinine answer, which the
    // comparisons don't look at.
    if (!(age > 0 && ejectionFraction > 0 && ejectionFraction <= 90 && allNumbers(ratio, creatinine)))
      return { error: 'Enter age >0, LVEF 1–90%, and creatinine flag.' };

    return {
      primary: { label: 'ACEF', value: fixed(ratio + creatinine, 2), unit: '' },
      level: 'info',
      lines: [
        line('Age/EF', fixed(ratio, 2)),
        line('Cr add-on', String(creatinine)),
        line('Cue', '原文为连续评分，无公认分档'),
      ],
      interpret:
        'ACEF = 年龄（岁）÷ LVEF（%），血清肌酐 >2 mg/dL 时再加 1。原文在择期心脏手术中推导（4557 例）并验证（4091 例），AUC 0.808，为连续评分，不分档。仅适用于择期心脏手术，不适用于急诊手术，也不能替代 STS 或 EuroSCORE II。',
    };
  },
  note: `ACEF (age/EF/creatinine) cardiac surgery score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * The points come from the number in an answer's label, so editing a label can change the score.
 * 'Other cardiac' is worth 2, but code '2' already belongs to 'CABG + valve'; it therefore has
 * code '3', which pointsByCode turns back into 2 points. The `above` limits are exclusive and run
 * from the top down: 8 fails `above: 8` and stays in the 6–8 band, while 9 is high. The maximum is
 * 6 × 1 + 2 + 2 + 2 + 5 = 17.
 */
const thakar = pointScore({
  key: 'thakar',
  name: 'Thakar 评分（心脏术后透析 AKI）',
  short: 'Thakar',
  icon: '🫀',
  category: '肾脏',
  desc: '克利夫兰术前评分，预测心脏开放术后需透析的急性肾衰。',
  inputs: [
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      female: 'Female sex',
      chf: 'Congestive heart failure',
      lvef: 'LVEF <35%',
    }),
    select('iabp', 'Preoperative IABP', scoredAnswers('No (0)', 'Yes (+2)')),
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      copd: 'COPD (medical therapy)',
      dm_ins: 'Insulin-requiring diabetes',
      reop: 'Previous cardiac surgery',
    }),
    select('emerg', 'Emergency surgery', scoredAnswers('No (0)', 'Yes (+2)')),
    select(
      'surg',
      'Surgery type',
      scoredAnswers('CABG only (0)', 'Valve only (+1)', 'CABG + valve (+2)', ['3', 'Other cardiac (+2)']),
    ),
    select('cr', 'Preoperative creatinine', scoredAnswers('<1.2 mg/dL (0)', '1.2–<2.1 mg/dL (+2)', '≥2.1 mg/dL (+5)')),
  ],
  pointsByCode: { surg: { '3': 2 } },
  missing: '请完成全部 Thakar 条目。',
  primary: 'Thakar',
  value: String,
  unit: '/17',
  bands: [
    { above: 8, level: 'high', text: '9–13 — 最高档（约 22.1%）' },
    { above: 5, level: 'warn', text: '6–8 — 较高档' },
    { above: 2, level: 'warn', text: '3–5 — 中间档' },
    { from: -Infinity, level: 'ok', text: '0–2 — 推导队列需透析 ARF 约 0.5%' },
  ],
  // The second argument is the matched band, so the row's text follows the same limits as the
  // level.
  lines: (_, { text }) => [line('风险带', text)],
  interpret:
    '推导自单中心 33,217 例心脏开放手术。女性、充血性心衰、LVEF <35%、COPD、需胰岛素治疗的糖尿病、既往心脏手术各 1 分；术前 IABP、急诊手术各 2 分；手术类型：单纯 CABG 0、单纯瓣膜 1、CABG + 瓣膜或其他心脏手术 2 分；术前肌酐 <1.2、1.2–<2.1、≥2.1 mg/dL 分别为 0、2、5 分；总分 0–17。0–2、3–5、6–8、9–13 四档的需透析急性肾衰发生率由 0.5% 升至 22.1%，AUC 0.81–0.82。',
  note: `Thakar Cleveland Clinic ARF-after-cardiac-surgery score (JASN 2005). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * The single topic sits behind the `ack` question, and an empty answer gives the `missing` message
 * instead. The rows, interpretation and note all read the calculator reference from
 * OFFICIAL_CALCULATORS, so a change there reaches the three of them together.
 */
const euroscore2 = topicCard({
  key: 'euroscore2',
  name: '心脏手术死亡风险 EuroSCORE II（框架）',
  short: 'EuroSCORE II 框架',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: 'EuroSCORE II 用 ~18 项 logistic 回归估计心脏手术院内死亡风险：本工具为输入项框架+官方计算器链接（不复现专有系数）。',
  ask: ['ack', '查看所需输入与官方链接'],
  missing: '请确认后查看',
  primary: 'EuroSCORE II',
  topics: [
    {
      code: '1',
      label: '查看',
      headline: USE_OFFICIAL_CALCULATOR,
      rows: [
        [
          '性质',
          'EuroSCORE II 是约 18 个变量（各有系数）的 logistic 回归，估计心脏手术的院内死亡风险；系数为专有，为避免臆造数值，本工具只列变量与官方计算器',
        ],
        [
          '患者相关',
          '年龄、性别、肌酐清除率/肾功能、心外动脉病、活动能力差、既往心脏手术、慢性肺病、活动性心内膜炎、术前危重状态、胰岛素依赖的糖尿病',
        ],
        [
          '心脏相关',
          'NYHA 分级、CCS 4 级心绞痛、左室功能（良好 ≥51%、中等 31–50%、差 21–30%、极差 ≤20%）、近期心梗、肺动脉高压（中度 31–55、重度 >55 mmHg）',
        ],
        ['手术相关', '紧急程度（择期/限期/急诊/抢救）、手术量级（单纯 CABG/单项非 CABG/2 项/≥3 项）、胸主动脉手术'],
        ['输出', '预测的院内死亡率（%），用于术前风险沟通与心脏团队决策'],
        ['官方计算器', OFFICIAL_CALCULATORS.euroscore],
        ['依据', 'EuroSCORE II（Eur J Cardiothorac Surg 2012）'],
      ],
    },
  ],
  interpret: `EuroSCORE II 以约 18 个变量的 logistic 回归预测心脏手术院内死亡率，含患者因素（年龄、肾功能、肺病等）、心脏因素（NYHA、左室功能、肺动脉高压）与手术因素（紧急程度、复杂度、胸主动脉）。系数为专有，精确风险请用官方计算器（${OFFICIAL_CALCULATORS.euroscore}）。${NOTICE_REFERENCE_ONLY}`,
  note: `EuroSCORE II 为约 18 项的专有 logistic 模型，预测心脏手术院内死亡；本工具列患者/心脏/手术变量+官方计算器（${OFFICIAL_CALCULATORS.euroscore}），${FOR_PHYSICIANS}`,
});

export const CARDIAC_SURGERY_RISK: readonly ClinicalTool[] = [acef, thakar, euroscore2];
