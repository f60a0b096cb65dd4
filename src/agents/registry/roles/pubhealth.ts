import type { RoleSpec } from '../types';

export const pubhealth: RoleSpec = {
  id: 'pubhealth',
  name: '预防医学与公共卫生',
  group: '全科与公卫',
  depts: '疾控中心 · 公共卫生科 · 院感 · 职业健康',
  audience: '公共卫生医师',
  icon: 'shield-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['cdc', '疾控中心'],
    ['ph_dept', '医院公共卫生科'],
    ['occ', '职业健康'],
  ],
  subs: [
    ['outbreak', '传染病防控与疫情报告', ''],
    ['immunization', '免疫规划', ''],
    ['chronic_ph', '慢病防控与筛查', ''],
    ['occ', '职业卫生', ''],
    ['env', '环境卫生', ''],
    ['nutrition', '营养与食品安全', ''],
    ['mch', '妇幼与学校卫生', ''],
    ['policy', '卫生政策与健康促进', ''],
  ],
  placeholder: '',
};
