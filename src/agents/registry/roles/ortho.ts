import type { RoleSpec } from '../types';

export const ortho: RoleSpec = {
  id: 'ortho',
  name: '骨科',
  group: '外科',
  depts: '骨科 · 创伤 · 脊柱 · 关节 · 运动医学',
  audience: '骨科医生',
  icon: 'fitness-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['trauma', '创伤骨科'],
    ['spine', '脊柱外科'],
    ['joint', '关节外科'],
    ['sports', '运动医学'],
  ],
  subs: [
    ['trauma', '创伤骨科', ''],
    ['spine', '脊柱外科', ''],
    ['joint', '关节外科', ''],
    ['sports', '运动医学', ''],
    ['hand', '手外科与足踝外科', ''],
    ['tumor', '骨肿瘤', ''],
    ['osteo', '骨质疏松与代谢性骨病', ''],
    ['peds_ortho', '小儿骨科', ''],
  ],
  placeholder: '',
};
