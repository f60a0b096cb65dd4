/*
 * Provides a lookup card for abnormal cervical screening results. The user picks a combination of
 * HPV and cytology, and the card shows the risk, management and level written in the table for it.
 * Nothing is calculated from earlier screening, which the card's own text points out.
 */
import { GUIDELINE_TOOL } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * Appended to the three scenarios that accept direct treatment, so that the exceptions read the
 * same in each. HPV+ AGC goes without it because its management already rules out direct
 * treatment.
 */
const NO_EXCISION = '妊娠/<25 岁/有生育顾虑者改阴道镜';

/**
 * Risk, management and level are written by hand and not derived from each other, so a change to
 * one calls for a look at the rest. They follow the thresholds quoted on the card: about 25% for
 * HPV− HSIL falls within 25–<60%, where treatment or colposcopy is acceptable, and about 4% for
 * HPV+ ASC-US or LSIL just reaches colposcopy.
 */
const SCENARIOS = [
  {
    code: 'neg_nilm',
    label: 'HPV− 且细胞学 NILM',
    risk: '即时 CIN3+ 风险极低',
    management: '回归常规筛查（一般 5 年联合筛查或按方案）',
    level: 'ok',
    headline: '回归常规筛查',
  },
  {
    code: 'neg_ascus',
    label: 'HPV− ASC-US',
    risk: '低风险',
    management: '3 年后复查（HPV 为基础）',
    level: 'ok',
    headline: '3 年后复查',
  },
  {
    code: 'pos_nilm',
    label: 'HPV+ 细胞学 NILM',
    risk: '即时 CIN3+ <4%、5 年风险升高',
    management: '1 年后复查（HPV 为基础）；HPV16/18 阳性则直接阴道镜',
    level: 'info',
    headline: '1 年后复查',
  },
  {
    code: 'neg_lsil',
    label: 'HPV− LSIL',
    risk: '低风险（即时约 1%）',
    management: '1 年后复查（HPV 为基础）；阴道镜可接受',
    level: 'info',
    headline: '1 年后复查',
  },
  {
    code: 'pos_ascus_lsil',
    label: 'HPV+ ASC-US 或 LSIL',
    risk: '即时 CIN3+ 约 4%（达阴道镜阈值）',
    management: '阴道镜/活检（HPV+ ASC-US 与 LSIL 风险相近、同样管理）',
    level: 'warn',
    headline: '阴道镜/活检',
  },
  {
    code: 'neg_hsil',
    label: 'HPV− HSIL',
    risk: '即时 CIN3+ 约 25%',
    management: `直接治疗（切除性）或阴道镜/活检均可接受（共同决策）；${NO_EXCISION}`,
    level: 'high',
    headline: '直接治疗或阴道镜/活检均可接受',
  },
  {
    code: 'pos_asch',
    label: 'HPV+ ASC-H',
    risk: '即时 CIN3+ 约 26%',
    management: `直接治疗或阴道镜/活检均可接受（共同决策）；${NO_EXCISION}`,
    level: 'high',
    headline: '直接治疗或阴道镜/活检均可接受',
  },
  {
    code: 'pos_agc',
    label: 'HPV+ AGC（不典型腺细胞）',
    risk: '即时 CIN3+ 约 26%、需评估腺上皮',
    management: '阴道镜 + 宫颈管搔刮（ECC）；≥35 岁或异常出血/高危加子宫内膜取样；不行直接治疗',
    level: 'high',
    headline: '阴道镜 + 宫颈管搔刮',
  },
  {
    code: 'pos_hsil',
    label: 'HPV+ HSIL',
    risk: '即时 CIN3+ 约 49%（HPV16+ 更高）',
    management: `直接治疗（切除性）或阴道镜/活检均可接受；HPV16+ 或 5 年以上未筛查者首选直接治疗；${NO_EXCISION}`,
    level: 'high',
    headline: '直接治疗或阴道镜/活检均可接受',
  },
] as const;

/**
 * Builds the rows of each scenario, with thresholds, advice and source in common. Only pos_nilm
 * marks its management row 'ban'; its headline says to retest after a year, while that row sends
 * HPV16/18 straight to colposcopy.
 */
const asccp = topicCard({
  key: 'asccp_2019',
  name: '宫颈筛查异常管理（ASCCP 2019）',
  short: 'ASCCP 筛查管理',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '按当前筛查结果给出 ASCCP 2019 基于风险的管理方向与临床行动阈值（精确风险需结合既往史）。',
  ask: ['scenario', '当前筛查结果（HPV 分流/联合筛查）'],
  missing: '请选择当前筛查结果',
  primary: '管理',
  topics: SCENARIOS.map(scenario => ({
    ...scenario,
    rows: [
      ['当前结果', scenario.risk],
      ['管理方向', scenario.management, scenario.code === 'pos_nilm' ? 'ban' : undefined],
      [
        '临床行动阈值',
        '即时 CIN3+ 风险 ≥60% 首选快速治疗 / 25–<60% 治疗或阴道镜均可 / 4–<25% 阴道镜 / <4% 且 5 年风险 ≥0.55% 者 1 年后复查 / 5 年风险 0.15–<0.55% 者 3 年后复查 / <0.15% 常规筛查',
      ],
      [
        '重要提示',
        '精确的即时与 5 年 CIN3+ 风险取决于当前结果与既往筛查史；本工具仅对常见情景给出方向，精确风险与管理请查官方 ASCCP 风险表/App（equal management for equal risk）',
      ],
      ['依据', '2019 ASCCP 基于风险的管理共识指南'],
    ],
  })),
  interpret: `ASCCP 2019 按即时与 5 年 CIN3+ 风险对照统一的临床行动阈值进行管理：即时风险 ≥60% 首选快速治疗，25–<60% 治疗或阴道镜均可，4–<25% 阴道镜，<4% 者按 5 年风险于 1 年或 3 年后复查或回归常规筛查。HPV+ ASC-US/LSIL → 阴道镜；HPV+ HSIL → 快速治疗或阴道镜均可（HPV16+ 首选快速治疗）；HPV+ AGC → 阴道镜 + 宫颈管搔刮，有指征时加子宫内膜取样。精确风险需结合既往史查官方风险表。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 2019 ASCCP 基于风险的管理共识；常见情景给方向，精确风险用官方 ASCCP 风险表/App，供执业医师参考。',
});

export const CERVICAL_SCREENING: readonly ClinicalTool[] = [asccp];
