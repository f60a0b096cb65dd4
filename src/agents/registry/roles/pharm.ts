import type { RoleSpec } from '../types';

export const pharm: RoleSpec = {
  id: 'pharm',
  name: '临床药学',
  group: '医技与支持',
  depts: '临床药学 · 药剂科 · TDM',
  audience: '临床药师',
  icon: 'flask-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['clinpharm', '临床药学'],
    ['pharmacy', '药剂科'],
    ['tdm', 'TDM 实验室'],
  ],
  subs: [
    ['renal', '肝肾功能剂量调整', ''],
    ['special', '特殊人群用药', ''],
    ['ddi', '药物相互作用', ''],
    ['tdm', '治疗药物监测与药物基因组学', ''],
    ['antimicrobial', '抗菌药物管理', ''],
    ['anticoag', '抗栓抗凝管理', ''],
    ['adr', '药物不良反应与药物警戒', ''],
  ],
  placeholder: '',
};
