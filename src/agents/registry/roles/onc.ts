import type { RoleSpec } from '../types';

export const onc: RoleSpec = {
  id: 'onc',
  name: '肿瘤内科',
  group: '内科',
  depts: '肿瘤内科 · 日间化疗',
  audience: '肿瘤内科医生',
  icon: 'ribbon-outline',
  tagline: '',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['onc', '肿瘤内科'],
    ['daycare', '日间化疗'],
    ['palliative', '姑息与安宁疗护'],
  ],
  subs: [
    ['lung', '胸部肿瘤', ''],
    ['breast', '乳腺癌', ''],
    ['gi', '消化系统肿瘤', ''],
    ['gu', '泌尿男性生殖肿瘤', ''],
    ['gyn_onc', '妇科肿瘤', ''],
    ['hn_cns', '头颈与中枢神经肿瘤', ''],
    ['sarcoma', '骨软组织肉瘤与黑色素瘤', ''],
    ['support', '支持与姑息治疗', ''],
  ],
  placeholder: '',
};
