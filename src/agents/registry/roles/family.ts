/*
 * Describes the general practice role as data, covering chronic disease, common symptoms,
 * prevention and care by age group, with a sample question for each area.
 */
import type { RoleSpec } from '#/agents/registry/types';

/**
 * No key is shared between deptsOpt and subs here. 'chronic' does recur in the geriatrics role
 * under another label, so a stored sub key has meaning only together with the role id.
 */
export const family: RoleSpec = {
  id: 'family',
  name: '全科医学',
  group: '全科与公卫',
  depts: '全科医学科 · 社区卫生 · 家庭医生',
  audience: '全科医生',
  icon: 'home-outline',
  tagline: '慢病、常见症状、筛查疫苗、老年共病、妇儿保健与心理，带着随访数据问用药和转诊',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['gp', '全科医学科'],
    ['community', '社区卫生服务中心'],
    ['family_doc', '家庭医生团队'],
  ],
  subs: [
    ['chronic', '慢病管理', '血压 150/95，已用氨氯地平 5 mg，下一步怎么加药？'],
    ['symptoms', '常见症状与未分化疾病', '乏力 2 个月、查体正常，先开哪些检查？'],
    ['prevention', '预防保健、筛查与疫苗', '65 岁慢阻肺患者，肺炎和流感疫苗怎么打？'],
    ['elderly', '老年与多病共存', '80 岁糖尿病 HbA1c 6.2%、常头晕，要不要减药？'],
    ['peds_gp', '儿童保健', '9 月龄血红蛋白 100 g/L，怎么补铁和复查？'],
    ['women_gp', '妇女保健', '宫颈筛查 HPV 16 阳性、细胞学正常，要转诊吗？'],
    ['mental_gp', '基层心理健康', 'PHQ-9 12 分，社区先处理还是转精神科？'],
  ],
  placeholder: '例如：58 岁，血压 152/94，HbA1c 7.8%，LDL-C 3.6，先调哪一样？',
};
