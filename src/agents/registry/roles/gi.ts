import type { RoleSpec } from '../types';

export const gi: RoleSpec = {
  id: 'gi',
  name: '消化内科',
  group: '内科',
  depts: '消化内科 · 内镜中心 · 肝病科',
  audience: '消化内科医生',
  icon: 'nutrition-outline',
  tagline: '',
  host: 'emergency',
  bedside: true,
  deptsOpt: [
    ['gi', '消化内科'],
    ['endoscopy', '内镜中心'],
    ['hepato', '肝病科'],
  ],
  subs: [
    ['hp', '食管胃疾病与幽门螺杆菌', ''],
    ['ibd', '炎症性肠病', ''],
    ['fgid', '胃肠动力与功能性疾病', ''],
    ['liver', '肝病', ''],
    ['pancreas', '胰腺与胆道疾病', ''],
    ['bleed', '消化道出血', ''],
    ['endo', '消化内镜', ''],
    ['gi_onc', '消化道肿瘤与早癌', ''],
  ],
  placeholder: '',
};
