/*
 * Defines the medical research agent as static data, with research settings in place of most
 * hospital departments and sample questions about study design.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * Unlike the clinical roles beside it, this entry also sets `titles`, which RoleSpec therefore
 * leaves optional. Its labels pair an academic rank with a clinical one, as in 助理研究员 / 主治 under
 * 'attending'.
 */
export const research: RoleSpec = {
  id: 'research',
  name: '医学科研中心',
  group: '医学研究',
  depts: '临床研究中心 · 转化医学 · 生物统计 · 实验室',
  audience: '医学研究人员',
  icon: 'school-outline',
  tagline: '转化、临床试验、流行病统计、真实世界、组学、AI 与新药，说清问题和数据再问设计',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['hospital_rc', '医院研究中心'],
    ['university', '高校 / 研究所'],
    ['clinical_dept', '临床科室科研组'],
    ['industry', '药企 / CRO'],
  ],
  subs: [
    ['translational', '基础与转化研究', '小鼠肿瘤模型每组几只，怎么随机和设盲？'],
    ['trial', '临床试验与 GCP', '非劣效试验的界值怎么定，样本量怎么算？'],
    ['epi', '流行病学与生物统计', '病例对照研究有 12 个混杂因素，Logistic 回归怎么选变量？'],
    ['rwe', '真实世界研究与卫生经济', '倾向评分匹配后，SMD 多少算组间平衡？'],
    ['omics', '组学、生物样本库与精准医学', '转录组差异基因用 FDR 0.05 还是 P 0.05？'],
    ['ai', '医学人工智能与信息学', '影像 AI 模型内部 AUC 0.92，外部验证怎么设计？'],
    ['drug', '新药、器械与细胞基因治疗研发', '首次人体试验的起始剂量怎么从 NOAEL 推算？'],
    ['meded', '医学教育与科研方法', '住培 OSCE 考核，Cronbach α 多少算信度合格？'],
  ],
  placeholder: '例如：两组有效率 30% 和 20%，α 0.05，把握度 80%，每组要多少例？',
  titles: [
    ['trainee', '研究生 / 博士后'],
    ['attending', '助理研究员 / 主治'],
    ['senior', '副研究员 / 副主任及以上'],
  ],
};
