/*
 * Describes the obstetrics and gynaecology specialty as static data, from its texts and
 * departments to its bedside parameters and example cases. It has the same shape as the
 * endocrinology entry but uses the mode 'tree' instead of 'score'.
 */
import type { SpecialtySpec } from '../types';

/**
 * The four keys of `questions` repeat those of `subs` and must stay in step with them. 'ga' and
 * 'crl' carry their own label and unit because SPECIALTY_PARAM collects these from extraVitals.
 */
export const obgyn: SpecialtySpec = {
  id: 'obgyn',
  slug: 'fuchan',
  name: '妇产',
  depts: '妇产科 · 产科急诊',
  audience: '妇产科医生',
  tagline: '妇科、产科、生殖医学与母胎医学，先分清孕周与是否稳定，再给步骤并注明来源',
  icon: 'female-outline',
  mode: 'tree',
  feats: [
    { icon: 'git-network-outline', title: '先兆子痫分层', sub: '按血压、蛋白尿与母胎状况分层并注来源' },
    { icon: 'medkit-outline', title: '产后出血步骤', sub: '按病因顺序写药物、手术与输血要点' },
    { icon: 'git-branch-outline', title: '异位妊娠分流', sub: '停经腹痛先稳不稳，再谈检查与去向' },
    { icon: 'images-outline', title: '超声要点外链', sub: '妇产超声结论可跳影像智能体核对' },
  ],
  deptsOpt: [
    { key: 'ob', label: '产科', hint: '产房、病房' },
    { key: 'gyn', label: '妇科', hint: '急诊妇科、病房' },
  ],
  caps: [
    { key: 'or', label: '急诊手术' },
    { key: 'blood', label: '大量输血' },
    { key: 'us', label: '床旁超声' },
  ],
  subs: [
    { key: 'gyn', label: '妇科' },
    { key: 'obs', label: '产科' },
    { key: 'repro', label: '生殖医学' },
    { key: 'mfm', label: '母胎医学' },
  ],
  vitals: ['age', 'hr', 'sbp', 'dbp', 'hb'],
  extraVitals: [
    { key: 'ga', label: '孕周', unit: '周' },
    { key: 'crl', label: 'CRL', unit: 'mm' },
  ],
  questions: { gyn: ['', ''], obs: ['', ''], repro: ['', ''], mfm: ['', ''] },
  fallbackQuestions: ['', '', '', ''],
  cases: [
    { label: '血压高的孕妇', text: '' },
    { label: '产后出血', text: '' },
    { label: '停经腹痛', text: '' },
  ],
  placeholder: '如：孕 32 周，血压 168/110，头痛，尿蛋白阳性。硫酸镁怎么用？',
  equipmentPlaceholder: '如：产后出血可启动大量输血；床旁超声在产房可用',
};
