import type { RoleSpec } from '../types';

export const tcm: RoleSpec = {
  id: 'tcm',
  name: '中医与中西医结合',
  group: '全科与公卫',
  depts: '中医科 · 中西医结合科 · 针灸',
  audience: '中医与中西医结合医生',
  icon: 'leaf-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['tcm', '中医科'],
    ['integrative', '中西医结合科'],
    ['acupuncture', '针灸推拿'],
  ],
  subs: [
    ['internal', '中医内科', ''],
    ['gyn_tcm', '中医妇科', ''],
    ['peds_tcm', '中医儿科', ''],
    ['acupuncture', '针灸推拿', ''],
    ['ortho_tcm', '中医骨伤', ''],
    ['rehab_tcm', '中医康复', ''],
    ['herb', '中药与中成药合理使用', ''],
  ],
  placeholder: '',
};
