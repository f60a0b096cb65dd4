/*
 * Builds two reference cards for risk models that are explained here but not calculated. Each card
 * asks for one acknowledgement and then shows a fixed table of inputs, background and the official
 * calculator. No score or probability is computed from patient data, so all the content is static
 * text passed to `topicCard`.
 */
import { GUIDELINE_TOOL } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { OFFICIAL_CALCULATORS, USE_OFFICIAL_CALCULATOR } from '#/tools/kit/officialCalculators';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * The single topic has the code `1`, which is the value that `ack` must have for the card to open;
 * without it the user gets the text in `missing`. The in-hospital risk bands appear both in the
 * rows and in `interpret`, so a change has to be made in both. The calculator's address comes from
 * one shared constant in the row, the interpretation and the note.
 */
const grace = topicCard({
  key: 'grace',
  name: 'ACS GRACE 风险（框架）',
  short: 'GRACE 框架',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: 'GRACE 用 8 变量非线性回归（逐档查表 nomogram）估计 ACS 院内与 6 个月死亡风险：本工具为输入项框架+风险带+官方计算器链接（不复现查表）。',
  ask: ['ack', '查看所需输入、风险带与官方链接'],
  missing: '请确认后查看',
  primary: 'GRACE',
  topics: [
    {
      code: '1',
      label: '查看',
      headline: USE_OFFICIAL_CALCULATOR,
      rows: [
        [
          '性质',
          'GRACE 评分以逐档查表与非线性回归（nomogram）把 8 个变量换算为死亡概率，切点众多；为避免臆造查表，本工具只列 8 项输入、风险带与官方计算器，不给分值或概率',
        ],
        ['8 项输入', '年龄、心率、收缩压、血肌酐、Killip 分级、入院时心脏骤停、心电图 ST 段偏移、心肌坏死标志物升高'],
        ['院内死亡风险带', '低危 ≤108（<1%）、中危 109–140（1–3%）、高危 【待更新】（>3%）'],
        ['6 个月死亡风险带', '低危 ≤88（<3%）、中危 89–118（3–8%）、高危 >118（>8%）'],
        ['用途', 'NSTE-ACS 危险分层：侵入策略时机【待更新】'],
        [
          '官方计算器',
          `在 ${OFFICIAL_CALCULATORS.grace} 或 MDCalc 的 GRACE 计算器中输入同样 8 项，即得精确分值与死亡概率`,
        ],
        ['依据', 'GRACE 研究：Arch Intern Med 2003；2006（6 个月模型，非 GRACE 2.0）；2014（更新的 GRACE 2.0）'],
      ],
    },
  ],
  interpret: `GRACE 以 8 个变量经 nomogram 估计院内与 6 个月死亡风险；院内风险带：低危 ≤108、中危 109–140、高危【待更新】。切点众多，精确分值请用官方计算器（${OFFICIAL_CALCULATORS.grace}），本工具列出输入项与风险带。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
  note: `GRACE 为逐档查表的 nomogram【待更新】；精确分值用官方计算器（${OFFICIAL_CALCULATORS.grace}），本工具列 8 项输入+风险带，${FOR_PHYSICIANS}`,
});

/**
 * Works like the GRACE card, with a single topic behind an acknowledgement. The variables are
 * split into patient, cardiac and surgical rows, and `interpret` repeats them in shortened form,
 * so keep the two in step. No coefficients are stored, as the rows themselves tell the reader.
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

/**
 * The test looks up both cards in this list by their `key`.
 */
export const CARDIAC_RISK_MODEL_GUIDES: readonly ClinicalTool[] = [grace, euroscore2];
