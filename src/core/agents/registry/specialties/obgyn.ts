/*
 * Carries the obstetrics and gynaecology agent's content, which specialtyAgent copies into an
 * AgentDef. Its mode picks the description-first title, and its extra vitals add gestational age
 * and CRL to the shared lookup of labels and units.
 */
import type { SpecialtySpec } from '#/core/agents/registry/types';

/**
 * The key gyn names both a department and a subspecialty; they sit in separate lists, and only the
 * subspecialty key selects example questions. With four subspecialties, the fallback list covers
 * all of them with the first question of each. The placeholder shortens the first case, with the
 * same 32 weeks and 168/110, so keep the two in step.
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
  questions: {
    gyn: ['停经 7 周腹痛，β-hCG 2600、宫内没见孕囊，怎么处理？', '卵巢囊肿 6 cm 突发剧痛，怎么判断扭转？'],
    obs: ['孕 34 周血压 165/112 伴头痛，硫酸镁怎么给？', '产后出血 800 mL 还在流，缩宫素之后用什么？'],
    repro: ['促排卵后腹胀、尿少、HCT 46%，OHSS 怎么分度？', '38 岁、AMH 0.6 ng/mL，促排卵方案怎么定？'],
    mfm: ['单绒双胎羊水一多一少，双胎输血怎么分期？', '孕 30 周胎儿小于第 3 百分位，脐血流怎么随访？'],
  },
  fallbackQuestions: [
    '停经 7 周腹痛，β-hCG 2600、宫内没见孕囊，怎么处理？',
    '孕 34 周血压 165/112 伴头痛，硫酸镁怎么给？',
    '促排卵后腹胀、尿少、HCT 46%，OHSS 怎么分度？',
    '单绒双胎羊水一多一少，双胎输血怎么分期？',
  ],
  cases: [
    {
      label: '血压高的孕妇',
      text: '31 岁，孕 32 周，头痛、视物模糊半天，HR 92，BP 168/110，尿蛋白 2+，血小板 98×10⁹/L，ALT 正常。是不是重度子痫前期，硫酸镁和降压药怎么用？',
    },
    {
      label: '产后出血',
      text: '30 岁，孕 39 周阴道分娩后 40 分钟，累计出血 900 mL，子宫软，HR 118，BP 92/56，Hb 88 g/L，已用缩宫素。下一步按什么顺序用药和处理？',
    },
    {
      label: '停经腹痛',
      text: '29 岁，停经 7 周，下腹痛伴少量阴道出血 6 小时，HR 96，BP 108/68，Hb 112 g/L，β-hCG 2600 IU/L，超声宫内未见孕囊。先做什么，能不能用甲氨蝶呤？',
    },
  ],
  placeholder: '如：孕 32 周，血压 168/110，头痛，尿蛋白阳性。硫酸镁怎么用？',
  equipmentPlaceholder: '如：产后出血可启动大量输血；床旁超声在产房可用',
};
