/*
 * Lists what a doctor can choose for the emergency agent, and the profile that applies before any
 * choice. `emergencyAgent` puts these lists into its `tax` and `defaults`. The keys link the
 * parts: those of the subspecialties also select the example questions, and their tool names must
 * exist in the calculator catalogue.
 */
import type { AgentProfile, Choice, EmergencySubspecialty } from './types';
import { BASE_PROFILE } from './vocabulary';

/**
 * The subspecialties below name no departments, so choosing one of these does not shorten their
 * list. Do not use `both` as a key here: `subsForDept` takes it to mean every department.
 */
export const DEPTS: readonly Choice[] = [
  { key: 'ed', label: '急诊科', hint: '抢救室 / 留观 / 急诊病房' },
  { key: 'icu', label: '重症医学科', hint: '综合 ICU / 专科 ICU' },
  { key: 'eicu', label: '急诊 ICU', hint: 'EICU / 抢救单元' },
  { key: 'prehospital', label: '院前急救', hint: '120 / 转运' },
];

/** The focus areas of the emergency agent, with the calculators that each one offers, in this order. */
export const SUBSPECIALTIES: readonly EmergencySubspecialty[] = [
  {
    key: 'resus_shock',
    label: '复苏、休克与脓毒症',
    tools: [
      'ttm',
      'qsofa',
      'sofa',
      'sirs',
      'sepsis_bundle',
      'vasopressor',
      'shock_index',
      'lactate_clearance',
      'fluid_responsiveness',
    ],
  },
  {
    key: 'cardioneuro',
    label: '心脑血管急症',
    tools: [
      'heart_score',
      'edacs',
      'grace',
      'timi_stemi',
      'add_rs',
      'canadian_syncope',
      'scai_shock',
      'qtc',
      'nihss',
      'gcs',
      'ich_score',
      'hunt_hess',
      'wfns',
      'abcd2',
    ],
  },
  {
    key: 'resp',
    label: '呼吸衰竭与机械通气',
    tools: [
      'pf_ratio',
      'rox',
      'hacor',
      'ards_vent',
      'tidal_volume',
      'driving_pressure',
      'static_compliance',
      'curb65',
      'wells_pe',
      'perc',
      'spesi',
    ],
  },
  {
    key: 'trauma',
    label: '创伤与烧伤',
    tools: ['atls_shock', 'abc_mtp', 'tash', 'rts', 'parkland', 'canadian_ct_head', 'nexus_cspine', 'canadian_cspine'],
  },
  { key: 'tox', label: '中毒与环境急症', tools: ['osm_gap'] },
  {
    key: 'medical',
    label: '消化、代谢与肾脏急症',
    tools: [
      'glasgow_blatchford',
      'aims65',
      'rockall',
      'bisap',
      'meld',
      'dka_hhs',
      'osm',
      'na_corr_glucose',
      'icu_glucose',
      'kdigo_aki',
      'anion_gap',
      'delta_gap',
      'winter',
      'aa_gradient',
      'free_water_deficit',
      'potassium_deficit',
      'crcl',
    ],
  },
  {
    key: 'special',
    label: '儿科与产科急症',
    tools: ['pews', 'peds_gcs', 'peds_sepsis', 'peds_dka', 'peds_weight', 'ett_size', 'pecarn'],
  },
  {
    key: 'icu',
    label: '重症综合管理与镇静镇痛',
    tools: ['rass', 'cpot', 'cam_icu', 'ciwa', 'cows', 'news2', 'mews', 'apache2', 'saps2', 'icu_glucose', 'padua'],
  },
];

/**
 * `kindLabel` also reads this map for agents that lack a kind themselves. It tries the agent, then
 * imaging, then this agent, so `procedure` gets its name here even on the imaging screen. As a
 * Map, it finds nothing for a key such as "constructor", which an object literal would inherit.
 */
export const KINDS: ReadonlyMap<string, string> = new Map([
  ['protocol', '急救流程'],
  ['score', '评分与决策'],
  ['drug', '药物与剂量'],
  ['ddx', '识别与鉴别'],
  ['procedure', '器官支持与操作'],
  ['guideline', '指南与共识'],
  ['paper', '文献速递'],
  ['article', '公众号 / 文章'],
  ['resource', '资源'],
  ['ai_expert', 'AI专家说'],
]);

/**
 * A key must be unique within its own list, which the registry test checks; the same key may stand
 * in another list with another meaning.
 */
export const ANSWER_STYLES: readonly Choice[] = [
  { key: 'brief', label: '床旁速答', hint: '先给立即要做的事和剂量，再给依据' },
  { key: 'teaching', label: '详细教学', hint: '讲清病理生理、证据和常见坑' },
];

/**
 * Here `both` is an ordinary choice, to see the two kinds of guideline side by side. It has
 * nothing to do with the `both` that `subsForDept` handles.
 */
export const GUIDELINE_PREFS: readonly Choice[] = [
  { key: 'cn', label: '国内指南优先', hint: '如中国急诊/重症专家共识' },
  { key: 'intl', label: '国际指南优先', hint: '如 SSC、AHA、ESC、KDIGO' },
  { key: 'both', label: '两者对照', hint: '同时给出并标注差异' },
];

/**
 * In this list `endo` is emergency endoscopy, while the agent with the id `endo` is endocrinology.
 */
export const CAPABILITIES: readonly Choice[] = [
  { key: 'pci', label: '24h 急诊 PCI' },
  { key: 'ivt', label: '静脉溶栓' },
  { key: 'evt', label: '取栓（神经介入）' },
  { key: 'ecmo', label: 'ECMO' },
  { key: 'crrt', label: 'CRRT / 血液净化' },
  { key: 'hbo', label: '高压氧' },
  { key: 'ir', label: '介入止血 / 栓塞' },
  { key: 'endo', label: '急诊内镜' },
  { key: 'cvs', label: '心外 / 大血管手术' },
];

/**
 * The spread comes first so that the two values after it win over any in `BASE_PROFILE`. The title
 * comes from there too, and must be one of the agent's `titles`. The copy is shallow and `caps` is
 * a single shared array, so make a new array instead of changing this one.
 */
export const DEFAULT_PROFILE: AgentProfile = { ...BASE_PROFILE, glucoseUnit: 'mmol', caps: [] };
