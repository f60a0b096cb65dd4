import type { RoleSpec } from '../types';

export const nucmed: RoleSpec = {
  id: 'nucmed',
  name: '核医学科',
  group: '医技与支持',
  depts: '核医学科 · PET 中心',
  audience: '核医学科医生',
  icon: 'nuclear-outline',
  tagline: '',
  host: 'imaging',
  bedside: false,
  deptsOpt: [
    ['nm', '核医学科'],
    ['pet', 'PET 中心'],
    ['therapy', '核素治疗'],
  ],
  subs: [
    ['pet_onc', '肿瘤 PET/CT', ''],
    ['cardiac_nm', '心脏核医学', ''],
    ['neuro_nm', '神经核医学', ''],
    ['bone', '骨显像与常规 SPECT', ''],
    ['thyroid', '甲状腺核医学', ''],
    ['therapy', '核素与放射性配体治疗', ''],
    ['safety', '放射性药物与辐射防护', ''],
  ],
  placeholder: '',
};
