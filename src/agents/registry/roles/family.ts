import type { RoleSpec } from '../types';

export const family: RoleSpec = {
  id: 'family',
  name: '全科医学',
  group: '全科与公卫',
  depts: '全科医学科 · 社区卫生 · 家庭医生',
  audience: '全科医生',
  icon: 'home-outline',
  tagline: '',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['gp', '全科医学科'],
    ['community', '社区卫生服务中心'],
    ['family_doc', '家庭医生团队'],
  ],
  subs: [
    ['chronic', '慢病管理', ''],
    ['symptoms', '常见症状与未分化疾病', ''],
    ['prevention', '预防保健、筛查与疫苗', ''],
    ['elderly', '老年与多病共存', ''],
    ['peds_gp', '儿童保健', ''],
    ['women_gp', '妇女保健', ''],
    ['mental_gp', '基层心理健康', ''],
  ],
  placeholder: '',
};
