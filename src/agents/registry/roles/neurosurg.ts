import type { RoleSpec } from '../types';

export const neurosurg: RoleSpec = {
  id: 'neurosurg',
  name: '神经外科',
  group: '外科',
  depts: '神经外科 · 神经重症',
  audience: '神经外科医生',
  icon: 'flash-outline',
  tagline: '',
  host: 'neuro',
  bedside: true,
  deptsOpt: [
    ['neurosurg', '神经外科'],
    ['nccu', '神经重症'],
    ['neurointervention', '神经介入'],
  ],
  subs: [
    ['tbi', '神经创伤', ''],
    ['cvs', '脑血管病外科', ''],
    ['tumor', '神经肿瘤', ''],
    ['spine', '脊柱脊髓外科', ''],
    ['functional', '功能神经外科', ''],
    ['hydro', '小儿神经外科与脑积水', ''],
    ['neurocrit', '神经重症', ''],
  ],
  placeholder: '',
};
