/*
 * Defines the emergency and critical care agent as one constant: its texts, tabs, choices, example
 * questions and example patients. The choices come from `emergencyTaxonomy` and the vocabulary
 * shared with other agents. The registry puts this constant into its list of agents with a service
 * of their own, and other code finds it there by `id`. No logic runs here beyond copying the
 * subspecialties and building one question text.
 */
import {
  ANSWER_STYLES,
  CAPABILITIES,
  DEFAULT_PROFILE,
  DEPTS,
  GUIDELINE_PREFS,
  KINDS,
  SUBSPECIALTIES,
} from './emergencyTaxonomy';
import type { AgentDef } from './types';
import { DEFAULT_TITLES, GLUCOSE_CHOICE, SHARED_TABS } from './vocabulary';

/**
 * The keys of `questions` must equal those of `tax.subs`, in the same order, and
 * `fallbackQuestions` must have four entries; the registry test checks both. `tax.subs` takes over
 * only `key` and `label`, so the calculators stay in `SUBSPECIALTIES`, and without `depts` each
 * department is offered all eight areas. The `submit` tab that `canSubmit` looks for comes from
 * `SHARED_TABS`. The last part of `webPath` is repeated in `SLUG_AGENT`, so change both together.
 * The example patients carry units and enough values to score: PaO₂ 72 mmHg at FiO₂ 80% gives a
 * P/F ratio of 72 / 0.8 = 90.
 */
export const EMERGENCY: AgentDef = {
  id: 'emergency',
  name: '急诊重症',
  depts: '急诊科 · 重症医学科 · EICU · 院前',
  tagline:
    '把病情连同数值一起问进来，自动调用Nornwick临床工具算出 qSOFA、SOFA、休克指数、P/F 等评分，给出处置顺序、剂量和相关诊疗路径。',
  icon: 'pulse-outline',
  webPath: '/zhinengti/jizhen',
  api: '/api/agent/emergency',
  live: true,
  features: [
    {
      icon: 'calculator-outline',
      title: '问答自动算分',
      sub: '识别生命体征、血气、检验和呼吸机参数，调用Nornwick计算器出评分卡片，点开即可核对',
    },
    {
      icon: 'clipboard-outline',
      title: '床旁速算',
      sub: '填一张患者卡或粘贴病程「识别填入」，相关评分实时刷新，再带着整张卡去提问',
    },
    {
      icon: 'business-outline',
      title: '按本院条件建议',
      sub: '勾选本院可开展的 PCI、取栓、ECMO、CRRT 等，回答据此给出转运时机',
    },
    {
      icon: 'newspaper-outline',
      title: '每日补充',
      sub: 'NEJM、Lancet、ICM、CCM、Resuscitation 等 25 本期刊新文献与新指南，生成中文摘要',
    },
  ],
  tabs: [{ key: 'ask', label: '问答' }, { key: 'bedside', label: '床旁速算' }, ...SHARED_TABS],
  tax: {
    depts: DEPTS,
    subs: SUBSPECIALTIES.map(({ key, label }) => ({ key, label })),
    kinds: KINDS,
    titles: DEFAULT_TITLES,
    answerStyles: ANSWER_STYLES,
    guidelinePrefs: GUIDELINE_PREFS,
    extra: [GLUCOSE_CHOICE],
    caps: CAPABILITIES,
  },
  defaults: DEFAULT_PROFILE,
  questions: new Map([
    [
      'resus_shock',
      ['感染性休克补液 30 mL/kg 后 MAP 58，下一步怎么做？', '心脏骤停恢复循环后，体温和血压目标定多少？'],
    ],
    [
      'cardioneuro',
      ['胸痛 1 小时、HEART 5 分，能不能出院？', '突发头痛呕吐、血压 230/130，怎么分脑出血和高血压脑病？'],
    ],
    ['resp', ['高流量氧疗 RR 32、ROX 3.5，要不要插管？', 'ARDS 平台压 32 cmH₂O，潮气量怎么调？']],
    ['trauma', ['骨盆骨折血压 78/40，什么时候启动大量输血？', '烧伤面积 40%、体重 65 kg，首个 24 小时补液多少？']],
    ['tox', ['对乙酰氨基酚过量 5 小时，乙酰半胱氨酸怎么给？', '有机磷中毒，阿托品用到什么程度算阿托品化？']],
    ['medical', ['呕血、Hb 70、GBS 12 分，内镜前先做什么？', '血钠 110 mmol/L 伴抽搐，3% 盐水给多少？']],
    ['special', ['3 岁、14 kg，惊厥 10 分钟未停，药物剂量怎么算？', '产妇突发低氧和低血压，羊水栓塞怎么抢救？']],
    ['icu', ['机械通气躁动 RASS +3，镇静镇痛怎么配？', 'CAM-ICU 阳性，谵妄先查哪些诱因？']],
  ]),
  fallbackQuestions: [
    '去甲肾上腺素怎么配、从多少剂量开始泵？',
    '快速顺序插管，诱导药和肌松药各用多少？',
    '高钾血症降钾的先后顺序和剂量是什么？',
    '癫痫持续状态用苯二氮䓬无效，二线药怎么选？',
  ],
  cases: [
    {
      label: '脓毒性休克',
      text: '男 67 岁，体重 65 kg，肺部感染 3 天，意识模糊 2 小时。T 39.2℃，HR 124 次/分，BP 82/46 mmHg，RR 28 次/分，SpO₂ 91%（FiO₂ 40%），GCS 13 分，乳酸 4.8 mmol/L，肌酐 186 µmol/L，血小板 92×10⁹/L，已补液 1500 mL。下一步怎么做，去甲肾从多少起？',
    },
    {
      label: 'DKA',
      text: '女 22 岁，体重 52 kg，1 型糖尿病，停用胰岛素 2 天，呕吐腹痛。HR 118 次/分，BP 102/64 mmHg，RR 30 次/分，血糖 28.6 mmol/L，pH 7.12，HCO₃⁻ 7 mmol/L，Na 131 mmol/L，K 3.2 mmol/L，Cl 96 mmol/L，血酮 6.1 mmol/L。补液、补钾和胰岛素按什么顺序来？',
    },
    {
      label: '多发伤',
      text: '男 35 岁，高处坠落 40 分钟，骨盆不稳定。HR 132 次/分，BP 78/42 mmHg，RR 30 次/分，SpO₂ 93%，GCS 12 分，Hb 86 g/L，乳酸 5.6 mmol/L，INR 1.6，FAST 见腹腔积液。休克几级，要不要启动大量输血，先手术还是先做 CT？',
    },
    {
      label: '上消化道出血',
      text: '男 54 岁，肝硬化，呕血 3 次约 800 mL。HR 116 次/分，BP 88/54 mmHg，RR 22 次/分，Hb 72 g/L，尿素 12.4 mmol/L，白蛋白 28 g/L，血小板 58×10⁹/L，INR 1.7。GBS 几分，药物、输血和内镜怎么安排？',
    },
    {
      label: 'ARDS 通气',
      text: '女 48 岁，身高 160 cm，重症肺炎插管第 1 天。FiO₂ 80%，PEEP 10 cmH₂O，潮气量 450 mL，RR 22 次/分，平台压 34 cmH₂O，pH 7.26，PaCO₂ 56 mmHg，PaO₂ 72 mmHg。潮气量和 PEEP 怎么调，要不要俯卧位？',
    },
    {
      label: '高钾血症',
      text: '男 71 岁，慢性肾病，乏力半天。HR 42 次/分，BP 104/60 mmHg，RR 20 次/分，K 7.4 mmol/L，肌酐 620 µmol/L，pH 7.21，HCO₃⁻ 13 mmol/L，血糖 6.8 mmol/L，心电图 QRS 增宽。先给什么药、剂量多少，什么时候透析？',
    },
  ],
  copy: {
    audience: '急诊重症医生',
    subNoun: '重点方向',
    allSubs: '全部方向',
    askTitle: '把病情和数值一起问进来',
    askSub:
      '写上生命体征、血气、检验值，智能体会自动调用Nornwick临床工具算分，再结合指南给出处置顺序和剂量。也可以直接问药物剂量、流程和鉴别。',
    askPlaceholder: '例如：感染性休克，HR 120，BP 85/50，RR 24，乳酸 4.5，已补液 2000 mL，下一步？',
    homePlaceholder: '病情连同数值一起问，或问剂量、流程…',
    libPlaceholder: '搜疾病、流程、药物、评分，如 脓毒症、RSI、高钾',
    equipmentLabel: '其他本院条件与习惯（选填）',
    equipmentPlaceholder: '如：去甲肾常规配 8 mg/50 mL；无床旁超声；夜间 CT 需转运 10 分钟',
    notePlaceholder: '如：脓毒性休克升压药滴定讲得很实用，附配药表',
    // The title goes into the sentence unchanged, so 高钾血症 gives "讲讲高钾血症的处置要点、剂量和常见坑". Because this
    // is a function and `questions` is a Map, the agent does not survive being turned into JSON
    // and back.
    cardAsk: title => `讲讲${title}的处置要点、剂量和常见坑`,
    disclaimer:
      '供执业医师抢救与诊疗参考，不替代临床判断、会诊和原始指南。评分由Nornwick临床工具按输入数值计算，标注「假设」的项目请核对；药物剂量请结合患者体重、肝肾功能和本院药品规格复核。',
  },
};
