import type { RoleSpec } from '../types';

export const vascsurg: RoleSpec = {
  id: 'vascsurg',
  name: '血管外科',
  group: '外科',
  depts: '血管外科 · 介入',
  audience: '血管外科医生',
  icon: 'git-branch-outline',
  tagline: '',
  host: 'cardio',
  bedside: false,
  deptsOpt: [
    ['vascsurg', '血管外科'],
    ['intervention', '血管介入'],
  ],
  subs: [
    ['aorta', '主动脉疾病', ''],
    ['pad', '外周动脉疾病', ''],
    ['carotid', '颈动脉与弓上血管', ''],
    ['vte', '静脉血栓栓塞', ''],
    ['venous', '慢性静脉疾病', ''],
    ['access', '血液透析通路', ''],
    ['visceral', '内脏/肾动脉与血管畸形', ''],
  ],
  placeholder: '',
};
