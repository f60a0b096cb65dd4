import type { RoleSpec } from '../types';

export const nephro: RoleSpec = {
  id: 'nephro',
  name: '肾内科',
  group: '内科',
  depts: '肾脏内科 · 血液净化中心',
  audience: '肾内科医生',
  icon: 'water-outline',
  tagline: '',
  host: 'endo',
  bedside: false,
  deptsOpt: [
    ['nephro', '肾脏内科'],
    ['dialysis', '血液净化中心'],
    ['transplant', '肾移植'],
  ],
  subs: [
    ['aki', '急性肾损伤', ''],
    ['ckd', '慢性肾脏病', ''],
    ['gn', '肾小球疾病', ''],
    ['tin', '遗传性与小管间质肾病', ''],
    ['lytes', '水电解质与酸碱', ''],
    ['dialysis', '血液净化与透析', ''],
    ['tx', '肾移植', ''],
    ['htn', '肾血管病与高血压', ''],
  ],
  placeholder: '',
};
