import type { RoleSpec } from '../types';

export const research: RoleSpec = {
  id: 'research',
  name: '医学科研中心',
  group: '医学研究',
  depts: '临床研究中心 · 转化医学 · 生物统计 · 实验室',
  audience: '医学研究人员',
  icon: 'school-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['hospital_rc', '医院研究中心'],
    ['university', '高校 / 研究所'],
    ['clinical_dept', '临床科室科研组'],
    ['industry', '药企 / CRO'],
  ],
  subs: [
    ['translational', '基础与转化研究', ''],
    ['trial', '临床试验与 GCP', ''],
    ['epi', '流行病学与生物统计', ''],
    ['rwe', '真实世界研究与卫生经济', ''],
    ['omics', '组学、生物样本库与精准医学', ''],
    ['ai', '医学人工智能与信息学', ''],
    ['drug', '新药、器械与细胞基因治疗研发', ''],
    ['meded', '医学教育与科研方法', ''],
  ],
  placeholder: '',
  titles: [
    ['trainee', '研究生 / 博士后'],
    ['attending', '助理研究员 / 主治'],
    ['senior', '副研究员 / 副主任及以上'],
  ],
};
