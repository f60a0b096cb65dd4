import type { RoleSpec } from '../types';

export const ent: RoleSpec = {
  id: 'ent',
  name: '耳鼻咽喉科',
  group: '五官与皮肤',
  depts: '耳鼻咽喉头颈外科',
  audience: '耳鼻咽喉头颈外科医生',
  icon: 'ear-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['ent', '耳鼻咽喉科'],
    ['hn', '头颈外科'],
  ],
  subs: [
    ['otology', '耳科与耳神经', ''],
    ['rhino', '鼻科', ''],
    ['airway', '咽喉与嗓音', ''],
    ['osa', '睡眠呼吸障碍', ''],
    ['hn_tumor', '头颈外科', ''],
    ['peds_ent', '小儿耳鼻咽喉', ''],
  ],
  placeholder: '',
};
