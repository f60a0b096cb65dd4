import type { RoleSpec } from '../types';

export const uro: RoleSpec = {
  id: 'uro',
  name: '泌尿外科',
  group: '外科',
  depts: '泌尿外科 · 男科',
  audience: '泌尿外科医生',
  icon: 'male-female-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['uro', '泌尿外科'],
    ['andro', '男科'],
  ],
  subs: [
    ['stone', '泌尿系结石', ''],
    ['pca', '前列腺癌', ''],
    ['bladder', '膀胱癌与上尿路尿路上皮癌', ''],
    ['kidney', '肾癌与肾肿瘤', ''],
    ['bph', '前列腺增生与排尿功能障碍', ''],
    ['infection', '泌尿系感染', ''],
    ['andro', '男科与性医学', ''],
    ['peds_uro', '小儿泌尿与泌尿修复', ''],
  ],
  placeholder: '',
};
