import type { RoleSpec } from '../types';

export const radonc: RoleSpec = {
  id: 'radonc',
  name: '放射治疗科',
  group: '医技与支持',
  depts: '放疗科 · 肿瘤放疗',
  audience: '放射治疗科医生',
  icon: 'radio-outline',
  tagline: '',
  host: 'imaging',
  bedside: false,
  deptsOpt: [
    ['radonc', '放射治疗科'],
    ['physics', '放射物理'],
  ],
  subs: [
    ['cns', '中枢神经肿瘤放疗', ''],
    ['hn', '头颈部肿瘤放疗', ''],
    ['thorax', '胸部肿瘤放疗', ''],
    ['breast', '乳腺癌放疗', ''],
    ['gi', '消化道肿瘤放疗', ''],
    ['gu', '泌尿生殖与妇科肿瘤放疗', ''],
    ['palliative', '姑息放疗与转移瘤', ''],
    ['physics', '放疗物理与技术', ''],
  ],
  placeholder: '',
};
