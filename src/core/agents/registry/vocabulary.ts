import type { AgentProfile, AgentTab, Choice, ExtraChoice, KbSort } from './types';

/** Names of the kinds of knowledge articles. The imaging and emergency agents have lists of their own. */
export const GENERAL_KINDS: ReadonlyMap<string, string> = new Map([
  ['protocol', '诊疗路径'],
  ['score', '评分与分层'],
  ['drug', '药物与剂量'],
  ['ddx', '识别与鉴别'],
  ['guideline', '指南与共识'],
  ['paper', '文献速递'],
  ['article', '公众号 / 文章'],
  ['resource', '资源'],
  ['ai_expert', 'AI专家说'],
]);

export const DEFAULT_TITLES: readonly Choice[] = [
  { key: 'trainee', label: '规培 / 住院医' },
  { key: 'attending', label: '主治医师' },
  { key: 'senior', label: '副主任及以上' },
];

export const GENERAL_GUIDELINE_PREFS: readonly Choice[] = [
  { key: 'cn', label: '国内指南优先' },
  { key: 'intl', label: '国际指南优先' },
  { key: 'both', label: '两者对照' },
];

/** The profile of a doctor who has not chosen anything yet. Some agents add fields to it. */
export const BASE_PROFILE: AgentProfile = {
  dept: '',
  subs: [],
  title: 'attending',
  answerStyle: 'brief',
  guidelinePref: 'both',
  equipment: '',
  learned: {},
};

/** The tabs at the end of every agent's tab bar. */
export const SHARED_TABS: readonly AgentTab[] = [
  { key: 'brief', label: '今日简报' },
  { key: 'library', label: '知识库' },
  { key: 'submit', label: '投稿入库' },
  { key: 'prefs', label: '我的偏好' },
];

export const SOURCE_TYPES: ReadonlyMap<string, string> = new Map([
  ['seed', 'Nornwick整理'],
  ['pubmed', 'PubMed 文献'],
  ['guideline', '指南 / 共识'],
  ['rss', 'RSS 订阅'],
  ['wechat', '微信公众号'],
  ['link', '链接投稿'],
  ['qa', '问答投稿'],
  ['ai_expert', 'AI专家说'],
]);

export const KB_SORTS: readonly { key: KbSort; label: string }[] = [
  { key: 'new', label: '最新' },
  { key: 'hot', label: '最热门' },
  { key: 'share', label: '转发最多' },
];

/** Names of the kinds of faults that the report check finds. */
export const QC_TYPE_LABEL: ReadonlyMap<string, string> = new Map([
  ['typo', '错别字'],
  ['punct', '标点'],
  ['side', '左右'],
  ['site', '部位'],
  ['number', '数字逻辑'],
  ['mismatch', '所见–结论'],
  ['missing', '规范缺项'],
  ['suggest', '建议补充'],
  ['modality', '检查方式与术语'],
  ['critical', '危急值提示'],
]);

export const GLUCOSE_UNITS: readonly Choice[] = [
  { key: 'mmol', label: 'mmol/L' },
  { key: 'mgdl', label: 'mg/dL' },
];
export const GLUCOSE_CHOICE: ExtraChoice = { field: 'glucoseUnit', label: '血糖单位', list: GLUCOSE_UNITS };
