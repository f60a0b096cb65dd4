/*
 * Builds the definition of the emergency and critical care agent as one constant, combining its
 * own texts with lists from emergencyTaxonomy and the shared vocabulary. It is evaluated once,
 * when the module loads, so every importer gets the same object and a change made to it at run
 * time would be seen by all.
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
 * The tabs put ask and bedside first and then spread SHARED_TABS, so a shared tab added there
 * follows them here. tax.subs copies only key and label from SUBSPECIALTIES; other fields do not
 * reach it, whereas DEPTS and KINDS are passed by reference. Because questions is a Map and copy
 * holds a function, JSON.stringify would not preserve the object.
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
    ['resus_shock', ['']],
    ['cardioneuro', ['']],
    ['resp', ['']],
    ['trauma', ['']],
    ['tox', ['']],
    ['medical', ['']],
    ['special', ['']],
    ['icu', ['']],
  ]),
  fallbackQuestions: [''],
  cases: [
    { label: '脓毒性休克', text: '' },
    { label: 'DKA', text: '' },
    { label: '多发伤', text: '' },
    { label: '上消化道出血', text: '' },
    { label: 'ARDS 通气', text: '' },
    { label: '高钾血症', text: '' },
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
    // Puts the title into the question unchanged: '脓毒症' gives 讲讲脓毒症的处置要点、剂量和常见坑. An empty title
    // still gives a sentence, just without a subject.
    cardAsk: title => `讲讲${title}的处置要点、剂量和常见坑`,
    disclaimer:
      '供执业医师抢救与诊疗参考，不替代临床判断、会诊和原始指南。评分由Nornwick临床工具按输入数值计算，标注「假设」的项目请核对；药物剂量请结合患者体重、肝肾功能和本院药品规格复核。',
  },
};
