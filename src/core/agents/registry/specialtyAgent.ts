/*
 * Builds the AgentDef of an agent that has its own service. The spec supplies the medical content,
 * NAMES the display name and home hint, pathsOf the names of two tabs, and the vocabulary
 * constants the parts that agents share. Adding a specialty therefore means adding its id in each
 * of these places.
 */
import { pathsOf } from './specialtyPaths';
import type { AgentDef, SpecialtySpec } from './types';
import {
  BASE_PROFILE,
  DEFAULT_TITLES,
  GENERAL_GUIDELINE_PREFS,
  GENERAL_KINDS,
  GLUCOSE_CHOICE,
  SHARED_TABS,
} from './vocabulary';

/** The name of each specialty agent, and the hint in its question box on the Agents tab. */
const NAMES: Readonly<Record<string, { name: string; homePlaceholder: string }>> = {
  cardio: { name: '心内科', homePlaceholder: '胸痛、心衰、房颤，带上血压和心率…' },
  resp: { name: '呼吸科', homePlaceholder: '肺炎、肺栓塞、慢阻肺，带上呼吸和血气…' },
  endo: { name: '内分泌科', homePlaceholder: '血糖、血气、糖化或 eGFR…' },
  obgyn: { name: '妇产科', homePlaceholder: '先说孕周和血压，再问下一步…' },
  peds: { name: '儿科', homePlaceholder: '先说日龄和体重，再问剂量…' },
  neuro: { name: '神经科', homePlaceholder: '先说发病时间、NIHSS 和血压…' },
};

export function specialtyAgent(spec: SpecialtySpec): AgentDef {
  // The displayed name comes from NAMES, not from spec.name. An id without an entry makes this
  // destructuring throw, because the `!` is erased at run time.
  const { name, homePlaceholder } = NAMES[spec.id]!;
  // An id without decision trees gives undefined. The tab labels below then use their defaults,
  // and `||` does the same for an empty label.
  const paths = pathsOf(spec.id);
  // The spread makes a new profile, so the glucose unit and caps set here don't alter
  // BASE_PROFILE. `tax.caps` lists what a doctor can choose, while `defaults.caps` starts with
  // nothing chosen.
  return {
    id: spec.id,
    name,
    depts: spec.depts,
    tagline: spec.tagline,
    icon: spec.icon,
    webPath: `/zhinengti/${spec.slug}`,
    api: `/api/agent/${spec.id}`,
    live: true,
    features: spec.feats,
    tabs: [
      { key: 'ask', label: '问答' },
      { key: 'path', label: paths?.tabPath || '本科路径' },
      { key: 'bedside', label: paths?.tabScore || '床旁算分' },
      ...SHARED_TABS,
    ],
    tax: {
      depts: spec.deptsOpt,
      subs: spec.subs,
      kinds: GENERAL_KINDS,
      titles: DEFAULT_TITLES,
      answerStyles: [
        { key: 'brief', label: '先给结论', hint: '先分层和建议，再给依据' },
        { key: 'teaching', label: '详细教学', hint: '讲清证据、差异和常见坑' },
      ],
      guidelinePrefs: GENERAL_GUIDELINE_PREFS,
      extra: [GLUCOSE_CHOICE],
      caps: spec.caps,
    },
    defaults: { ...BASE_PROFILE, glucoseUnit: 'mmol', caps: [] },
    questions: new Map(Object.entries(spec.questions)),
    fallbackQuestions: spec.fallbackQuestions,
    cases: spec.cases,
    vitals: spec.vitals,
    extraVitals: spec.extraVitals,
    copy: {
      audience: spec.audience,
      subNoun: '重点方向',
      allSubs: '全部方向',
      askTitle: spec.mode === 'score' ? '把病情和数值一起问' : '先描述患者，再要下一步',
      askSub: spec.tagline,
      askPlaceholder: spec.placeholder,
      homePlaceholder,
      libPlaceholder: '搜疾病、评分、药物、路径',
      equipmentLabel: '其他本院条件与习惯（选填）',
      equipmentPlaceholder: spec.equipmentPlaceholder,
      notePlaceholder: '如：这篇和今天的病例对得上',
      cardAsk: title => `讲讲${title}的处置要点和常见坑`,
      disclaimer:
        '供执业医师诊疗参考，不替代临床判断、会诊和原始指南。评分由Nornwick临床工具按输入数值计算，标注「假设」的项目请核对；药物剂量请结合患者体重、肝肾功能和本院药品规格复核。',
    },
  };
}
