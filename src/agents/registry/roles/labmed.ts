import type { RoleSpec } from '../types';

export const labmed: RoleSpec = {
  id: 'labmed',
  name: '检验科',
  group: '医技与支持',
  depts: '检验科 · 临床实验室',
  audience: '检验科医生',
  icon: 'beaker-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['lab', '临床检验'],
    ['micro', '临床微生物'],
    ['qc', '质量管理'],
  ],
  subs: [
    ['chem', '临床生化', ''],
    ['heme_lab', '临床血液与体液', ''],
    ['immuno', '临床免疫', ''],
    ['micro', '临床微生物', ''],
    ['molecular', '分子诊断', ''],
    ['qc', '质量管理与危急值', ''],
  ],
  placeholder: '',
};
