import type { RoleSpec } from '../types';

export const ophth: RoleSpec = {
  id: 'ophth',
  name: '眼科',
  group: '五官与皮肤',
  depts: '眼科 · 眼底 · 青光眼 · 屈光',
  audience: '眼科医生',
  icon: 'eye-outline',
  tagline: '',
  host: 'emergency',
  bedside: false,
  deptsOpt: [
    ['ophth', '眼科'],
    ['retina', '眼底病'],
    ['glaucoma', '青光眼'],
    ['refractive', '屈光与视光'],
  ],
  subs: [
    ['retina', '眼底病与葡萄膜炎', ''],
    ['glaucoma', '青光眼', ''],
    ['cataract', '白内障与屈光手术', ''],
    ['cornea', '角膜与眼表疾病', ''],
    ['peds_ophth', '小儿眼科与斜弱视', ''],
    ['neuro_ophth', '神经眼科', ''],
    ['oculoplastic', '眼整形与眼眶', ''],
    ['trauma', '眼外伤', ''],
  ],
  placeholder: '',
};
