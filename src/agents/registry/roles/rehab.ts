import type { RoleSpec } from '../types';

export const rehab: RoleSpec = {
  id: 'rehab',
  name: '康复医学科',
  group: '医技与支持',
  depts: '康复医学科 · 物理治疗 · 作业治疗',
  audience: '康复医学科医生',
  icon: 'walk-outline',
  tagline: '',
  host: 'neuro',
  bedside: false,
  deptsOpt: [
    ['rehab', '康复医学科'],
    ['pt', '物理治疗'],
    ['ot', '作业治疗'],
  ],
  subs: [
    ['neuro_rehab', '神经康复', ''],
    ['sci', '脊髓损伤康复', ''],
    ['msk', '骨科与运动康复', ''],
    ['cardiopulm', '心肺康复', ''],
    ['dysphagia', '言语与吞咽障碍', ''],
    ['pain', '疼痛康复', ''],
    ['peds_rehab', '儿童康复', ''],
  ],
  placeholder: '',
};
