/*
 * Defines the paediatric agent's choices, questions and sample patients, which specialtyAgent
 * turns into an AgentDef. Ages in the texts are written with their unit, from hours and days to
 * years, because the advice asked for depends on it.
 */
import type { SpecialtySpec } from '#/core/agents/registry/types';

/**
 * extraVitals is a required field, so the empty list states that this agent adds no values; it
 * then contributes nothing to SPECIALTY_PARAM. All three cases give a weight, since they ask about
 * doses, fluids or tests for a child; keep it when you edit them. The eight question keys match
 * the eight keys in `subs`. The fallback questions repeat the first question of neonate, resp,
 * infect and gi_nutr, so a change to one of those belongs in both places.
 */
export const peds: SpecialtySpec = {
  id: 'peds',
  slug: 'erke',
  name: '儿科',
  depts: '儿科 · 急诊儿科',
  audience: '儿科医生',
  tagline: '新生儿到青少年，呼吸、感染、消化营养到神经发育，先按年龄外观分层，再按体重给剂量',
  icon: 'happy-outline',
  mode: 'tree',
  feats: [
    { icon: 'calendar-outline', title: '发热婴儿按日龄', sub: '按日龄段给评估与检查建议并标来源' },
    { icon: 'water-outline', title: '脱水与补液', sub: '分清口服或静脉，写清首时补液量级' },
    { icon: 'fitness-outline', title: '喘息严重度', sub: '按呼吸与外观分层后再谈氧疗与药物' },
    { icon: 'medkit-outline', title: '按体重算剂量', sub: '常用剂量按体重核算，核对本院浓度' },
  ],
  deptsOpt: [
    { key: 'ward', label: '儿科病房', hint: '普通病房' },
    { key: 'ped', label: '儿科急诊', hint: '门急诊' },
    { key: 'nicu', label: '新生儿', hint: '产房、新生儿室' },
  ],
  caps: [
    { key: 'picu', label: '儿科 ICU' },
    { key: 'lp', label: '腰穿' },
  ],
  subs: [
    { key: 'neonate', label: '新生儿' },
    { key: 'resp', label: '儿童呼吸' },
    { key: 'infect', label: '儿童感染' },
    { key: 'gi_nutr', label: '儿童消化与营养' },
    { key: 'cardio_renal', label: '儿童心血管与肾脏' },
    { key: 'neuro_dev', label: '儿童神经与发育行为' },
    { key: 'endo_gen', label: '儿童内分泌与遗传代谢' },
    { key: 'heme_onc', label: '儿童血液肿瘤与免疫' },
  ],
  vitals: ['age', 'sex', 'weight', 'hr', 'sbp', 'rr', 'temp', 'spo2', 'glu'],
  extraVitals: [],
  questions: {
    neonate: ['足月儿生后 60 小时胆红素 290 µmol/L，要不要光疗？', '出生 6 小时呻吟、SpO₂ 88%，先考虑什么？'],
    resp: ['3 岁喘息、SpO₂ 91%，沙丁胺醇怎么用、多久评估？', '犬吠样咳伴安静时喉鸣，地塞米松给多少？'],
    infect: ['出生 25 天发热 38.3℃、看着还好，要不要腰穿？', '2 岁发热 5 天、结膜充血、皮疹，怎么判断川崎病？'],
    gi_nutr: ['10 kg 幼儿腹泻中度脱水，口服补液给多少、多快？', '腹泻患儿血钠 158 mmol/L，补液速度怎么控制？'],
    cardio_renal: ['原发性肾病综合征初发，泼尼松怎么起始和减量？', '婴儿心率 240、P 波看不清，腺苷怎么给？'],
    neuro_dev: ['惊厥 6 分钟还没停，没有静脉通路先用什么？', '18 月龄还不会叫人，要做哪些发育筛查？'],
    endo_gen: ['9 岁 DKA、pH 7.12，补液怎么避免脑水肿？', '7 岁女孩乳房发育，性早熟先查什么？'],
    heme_onc: ['4 岁血小板 8×10⁹/L、只有皮肤瘀点，ITP 要不要用药？', '化疗后发热 38.6℃、ANC 0.2，多久内用上抗生素？'],
  },
  fallbackQuestions: [
    '足月儿生后 60 小时胆红素 290 µmol/L，要不要光疗？',
    '3 岁喘息、SpO₂ 91%，沙丁胺醇怎么用、多久评估？',
    '出生 25 天发热 38.3℃、看着还好，要不要腰穿？',
    '10 kg 幼儿腹泻中度脱水，口服补液给多少、多快？',
  ],
  cases: [
    {
      label: '28 天内发热',
      text: '男，出生 18 天，足月，体重 3.6 kg，发热 3 小时，T 38.4℃，HR 160，RR 44，SpO₂ 98%，血糖 4.6 mmol/L，吃奶尚可，反应好。要做哪些检查，要不要腰穿和住院？',
    },
    {
      label: '腹泻脱水',
      text: '男 14 个月，体重 10 kg，水样便每天 8 次共 2 天，烦躁，眼窝凹，尿少，T 37.6℃，HR 142，RR 32，Na 138 mmol/L，还能喝水。脱水几度，口服还是静脉补液，先给多少？',
    },
    {
      label: '喘息',
      text: '男 4 岁，体重 16 kg，既往反复喘息，咳喘 1 天，HR 138，RR 42，SpO₂ 91%，pH 7.38，PaCO₂ 38 mmHg，三凹征，只能说短句。严重度怎么分，先用什么药、剂量多少？',
    },
  ],
  placeholder: '如：出生 18 天，体温 38.4℃，吃奶尚可。要不要腰穿？',
  equipmentPlaceholder: '如：没有儿科 ICU，重症需转运；腰穿可在急诊做',
};
