import type { RoleSpec } from '../types';

export const pathology: RoleSpec = {
  id: 'pathology',
  name: '病理科',
  group: '医技与支持',
  depts: '病理科 · 细胞学 · 分子病理',
  audience: '病理科医生',
  icon: 'flask-outline',
  tagline: '',
  host: 'imaging',
  bedside: false,
  deptsOpt: [
    ['surgical', '外科病理'],
    ['cyto', '细胞病理'],
    ['molecular', '分子病理'],
  ],
  subs: [
    ['gi', '消化与肝胆胰病理', ''],
    ['breast', '乳腺病理', ''],
    ['lung', '胸部病理', ''],
    ['gyn', '妇产科病理', ''],
    ['gu', '泌尿与男性生殖病理', ''],
    ['heme', '血液淋巴病理', ''],
    ['neuro', '神经与头颈病理', ''],
    ['cyto', '细胞病理与分子病理', ''],
  ],
  placeholder: '',
};
