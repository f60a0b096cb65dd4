import type { RoleSpec } from '../types';

export const rheum: RoleSpec = {
  id: 'rheum',
  name: '风湿免疫科',
  group: '内科',
  depts: '风湿免疫科 · 变态反应科',
  audience: '风湿免疫科医生',
  icon: 'body-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['rheum', '风湿免疫科'],
    ['allergy', '变态反应科'],
  ],
  subs: [
    ['ra', '类风湿关节炎', ''],
    ['spa', '脊柱关节炎', ''],
    ['sle', '系统性红斑狼疮', ''],
    ['ctd', '其他结缔组织病', ''],
    ['vasc', '血管炎', ''],
    ['gout', '痛风与晶体性关节病', ''],
    ['autoinfl', '自身炎症与 IgG4 相关病', ''],
  ],
  placeholder: '',
};
