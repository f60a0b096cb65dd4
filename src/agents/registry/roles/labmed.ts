/*
 * Describes the laboratory medicine role as data, with sample questions about checking and
 * reporting results.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * 'micro' and 'qc' are keys in both lists; 'qc' has the wider label 质量管理与危急值 in subs, so its two
 * labels are edited separately.
 */
export const labmed: RoleSpec = {
  id: 'labmed',
  name: '检验科',
  group: '医技与支持',
  depts: '检验科 · 临床实验室',
  audience: '检验科医生',
  icon: 'beaker-outline',
  tagline: '生化、血液体液、免疫、微生物、分子诊断与质控，带着结果和标本情况问复核和报告',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['lab', '临床检验'],
    ['micro', '临床微生物'],
    ['qc', '质量管理'],
  ],
  subs: [
    ['chem', '临床生化', '血钾 6.8 但心电图正常，怎么排除假性高钾？'],
    ['heme_lab', '临床血液与体液', '血小板 28、涂片见聚集，EDTA 假性减少怎么复核？'],
    ['immuno', '临床免疫', 'HCV 抗体弱阳性、S/CO 2.1，怎么确认？'],
    ['micro', '临床微生物', '血培养 18 小时报阳、革兰阳性球菌，先报什么？'],
    ['molecular', '分子诊断', 'HBV DNA 检出但低于定量下限，报告怎么写？'],
    ['qc', '质量管理与危急值', '室内质控违反 1-3s 规则，当批结果能不能发？'],
  ],
  placeholder: '例如：血钾 7.2 mmol/L，标本轻度溶血，患者无症状，直接报危急值吗？',
};
