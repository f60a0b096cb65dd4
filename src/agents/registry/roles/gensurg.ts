import type { RoleSpec } from '../types';

export const gensurg: RoleSpec = {
  id: 'gensurg',
  name: '普通外科',
  group: '外科',
  depts: '普外科 · 胃肠 · 肝胆 · 甲乳 · 疝',
  audience: '普外科医生',
  icon: 'cut-outline',
  tagline: '',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['gensurg', '普通外科'],
    ['gi_surg', '胃肠外科'],
    ['hpb', '肝胆胰外科'],
    ['breast_thyroid', '甲乳外科'],
  ],
  subs: [
    ['gi', '胃肠外科', ''],
    ['hpb', '肝胆胰外科', ''],
    ['thyroid', '甲状腺与颈部外科', ''],
    ['breast', '乳腺外科', ''],
    ['hernia', '疝与腹壁外科', ''],
    ['acute', '急腹症与外科感染', ''],
    ['periop', '围术期管理与 ERAS', ''],
  ],
  placeholder: '',
};
