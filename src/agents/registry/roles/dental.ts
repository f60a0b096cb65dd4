import type { RoleSpec } from '../types';

export const dental: RoleSpec = {
  id: 'dental',
  name: '口腔科',
  group: '五官与皮肤',
  depts: '口腔内科 · 口腔颌面外科 · 正畸 · 修复',
  audience: '口腔科医生',
  icon: 'happy-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['oral_med', '口腔内科'],
    ['omfs', '口腔颌面外科'],
    ['ortho_dent', '正畸'],
    ['prostho', '修复与种植'],
  ],
  subs: [
    ['endo', '牙体牙髓病', ''],
    ['perio', '牙周病', ''],
    ['implant', '口腔修复与种植', ''],
    ['ortho_dent', '口腔正畸', ''],
    ['omfs', '口腔颌面外科', ''],
    ['mucosa', '口腔黏膜病', ''],
    ['peds_dent', '儿童口腔', ''],
  ],
  placeholder: '',
};
