import type { RoleSpec } from '../types';

export const derm: RoleSpec = {
  id: 'derm',
  name: '皮肤科',
  group: '五官与皮肤',
  depts: '皮肤科 · 性病科 · 皮肤外科',
  audience: '皮肤科医生',
  icon: 'hand-left-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['derm', '皮肤科'],
    ['std', '性病科'],
    ['dermsurg', '皮肤外科'],
  ],
  subs: [
    ['psoriasis', '银屑病与炎症性皮肤病', ''],
    ['eczema', '湿疹皮炎与荨麻疹', ''],
    ['bullous', '自身免疫性与大疱性皮肤病', ''],
    ['scar', '药疹与重症皮肤不良反应', ''],
    ['infect', '皮肤感染', ''],
    ['std', '性传播疾病', ''],
    ['tumor', '皮肤肿瘤', ''],
    ['hair', '毛发、甲与色素性疾病', ''],
  ],
  placeholder: '',
};
