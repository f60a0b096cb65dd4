/*
 * Sorts knowledge articles under two fixed tables: categories, matched by an article's kind, and
 * topics, matched by its subspecialties. Both lookups go through `hasKeyUnderHeading`, which reads
 * a heading's keys for each agent of the article and needs one match. `catOf` settles on a single
 * category, so the order of `KB_CATS` decides between several matches, whereas `topicsOf` keeps
 * every matching topic. Both results are cached by article object, so an article must be replaced
 * instead of changed.
 */
import { memoizeByObject } from '#/core/state/memoize';
import type { Glyph } from '#/core/theme/glyph';
import type { HubItem } from './hubItem';

/** A category or a topic of knowledge articles, with the keys that each agent uses for it, by agent id. */
export type HubHeading = { key: string; label: string; icon: Glyph; keys: Readonly<Record<string, readonly string[]>> };

/**
 * The agents that share the third list of `kinds`. For example, `kinds(['grading'], ['score'])`
 * gives 'grading' to imaging, and 'score' to emergency and to each agent here. Apart from imaging
 * and emergency, an agent that is missing here gets no keys from `kinds`, so its articles match no
 * category through it.
 */
const SPECIALTIES = ['cardio', 'resp', 'endo', 'obgyn', 'peds', 'neuro'];

/** Lists kinds of knowledge articles by agent id. A list that is left out is the same as the list before it. */
const kinds = (imaging: string[], emergency = imaging, specialties = emergency): HubHeading['keys'] => ({
  imaging,
  emergency,
  ...Object.fromEntries(SPECIALTIES.map(agent => [agent, specialties])),
});

/** The categories of knowledge articles. Each agent has its own kinds: `keys` lists those that belong to a category. */
export const KB_CATS: readonly HubHeading[] = [
  { key: 'guideline', label: '指南共识', icon: 'ribbon-outline', keys: kinds(['guideline']) },
  { key: 'paper', label: '文献速递', icon: 'document-text-outline', keys: kinds(['paper']) },
  { key: 'ddx', label: '诊断鉴别', icon: 'git-compare-outline', keys: kinds(['ddx']) },
  { key: 'grade', label: '分级评分', icon: 'stats-chart-outline', keys: kinds(['grading'], ['score']) },
  {
    key: 'protocol',
    label: '流程操作',
    icon: 'list-outline',
    keys: kinds(['technique', 'template'], ['protocol', 'procedure'], ['protocol']),
  },
  { key: 'drug', label: '药物安全', icon: 'medkit-outline', keys: kinds(['safety'], ['drug']) },
  { key: 'anatomy', label: '解剖正常值', icon: 'body-outline', keys: kinds(['anatomy', 'normal'], []) },
  { key: 'article', label: '文章资源', icon: 'newspaper-outline', keys: kinds(['article', 'resource']) },
  { key: 'ai_expert', label: 'AI专家说', icon: 'sparkles-outline', keys: {} },
];

/** A special category: the articles that fit the doctor's own specialty. */
export const MINE = 'mine';

/**
 * The first two keys are not categories. An empty key makes `filterHub` skip the category test,
 * but `catOf` never returns `MINE`, so passing that key as `cat` would leave no articles. Code
 * that handles a chosen chip has to treat `MINE` separately.
 */
export const KB_CHIPS = [{ key: '', label: '全部' }, { key: MINE, label: '我的专业' }, ...KB_CATS];

/** The topics of knowledge articles, mostly organ systems. `keys` lists a topic's subspecialties, by agent id. */
export const KB_TOPICS: readonly HubHeading[] = [
  {
    key: 'resus',
    label: '复苏与重症',
    icon: 'pulse-outline',
    keys: { emergency: ['resus_shock', 'icu'], resp: ['rcc'], neuro: ['neurocrit'] },
  },
  {
    key: 'shock',
    label: '感染与脓毒症',
    icon: 'thermometer-outline',
    keys: { emergency: ['resus_shock'], resp: ['infection'], peds: ['infect'] },
  },
  {
    key: 'neuro',
    label: '神经',
    icon: 'flash-outline',
    keys: {
      imaging: ['neuro'],
      emergency: ['cardioneuro'],
      neuro: ['cvd', 'epilepsy', 'movement', 'cognition', 'neuroimmune', 'nmd', 'headache', 'neurocrit'],
      peds: ['neuro_dev'],
    },
  },
  {
    key: 'cardio',
    label: '心血管',
    icon: 'heart-outline',
    keys: {
      imaging: ['cardio'],
      emergency: ['cardioneuro'],
      cardio: ['cad', 'hf', 'arrhythmia', 'htn', 'structural', 'prev', 'pvd'],
      peds: ['cardio_renal'],
    },
  },
  {
    key: 'chest',
    label: '胸部与呼吸',
    icon: 'cloud-outline',
    keys: {
      imaging: ['chest'],
      emergency: ['resp'],
      resp: ['copd', 'asthma', 'infection', 'pvd', 'ild', 'tumor', 'sleep', 'rcc'],
      peds: ['resp'],
    },
  },
  {
    key: 'abdomen',
    label: '腹部与消化',
    icon: 'ellipse-outline',
    keys: { imaging: ['abdomen'], emergency: ['medical'], peds: ['gi_nutr'] },
  },
  {
    key: 'renal',
    label: '泌尿与肾脏',
    icon: 'water-outline',
    keys: { imaging: ['gu'], emergency: ['medical'], peds: ['cardio_renal'] },
  },
  {
    key: 'women',
    label: '妇产与乳腺',
    icon: 'female-outline',
    keys: {
      imaging: ['obgyn', 'breast'],
      emergency: ['special'],
      obgyn: ['gyn', 'obs', 'repro', 'mfm'],
      endo: ['gonad'],
    },
  },
  {
    key: 'peds',
    label: '儿科',
    icon: 'happy-outline',
    keys: {
      imaging: ['pediatric'],
      emergency: ['special'],
      peds: ['neonate', 'resp', 'infect', 'gi_nutr', 'cardio_renal', 'neuro_dev', 'endo_gen', 'heme_onc'],
    },
  },
  {
    key: 'endo',
    label: '内分泌与代谢',
    icon: 'fitness-outline',
    keys: {
      endo: ['diabetes', 'thyroid', 'pit_adrenal', 'bone', 'obesity', 'gonad'],
      emergency: ['medical'],
      peds: ['endo_gen'],
    },
  },
  { key: 'onco', label: '肿瘤', icon: 'medical-outline', keys: { resp: ['tumor'], peds: ['heme_onc'] } },
  {
    key: 'trauma',
    label: '创伤与骨肌',
    icon: 'bandage-outline',
    keys: { imaging: ['msk'], emergency: ['trauma'], endo: ['bone'] },
  },
  { key: 'headneck', label: '头颈与浅表', icon: 'person-outline', keys: { imaging: ['headneck', 'thyroid'] } },
  {
    key: 'vascular',
    label: '血管与介入',
    icon: 'git-branch-outline',
    keys: { imaging: ['vascular', 'interventional'], resp: ['pvd'], cardio: ['pvd'] },
  },
  { key: 'tox', label: '中毒与环境', icon: 'flask-outline', keys: { emergency: ['tox'] } },
  { key: 'tech', label: '技术与安全', icon: 'construct-outline', keys: { imaging: ['general'] } },
];

/**
 * Returns an empty text for a key outside `KB_CATS`. That includes the empty key and `MINE`, whose
 * labels exist only in `KB_CHIPS`.
 */
export const catLabel = (key: string) => KB_CATS.find(cat => cat.key === key)?.label ?? '';
/**
 * Expects a topic key, not an agent id, although 'neuro', 'cardio', 'peds' and 'endo' occur as
 * both.
 */
export const topicLabel = (key: string) => KB_TOPICS.find(topic => topic.key === key)?.label ?? '';

/** True if the agents' articles belong to the heading. `keys` are article kinds or, for a topic, subspecialties. */
export const hasKeyUnderHeading = (heading: HubHeading, agents: readonly string[], keys: readonly string[]) =>
  agents.some(agent => heading.keys[agent]?.some(key => keys.includes(key)));

export const catOf = memoizeByObject(({ kind, sourceType, agents }: HubItem): string => {
  // This must come before the table, where 'ai_expert' has no keys and can't match. A guideline
  // whose source type is 'ai_expert' would otherwise land in 'guideline'.
  if (kind === 'ai_expert' || sourceType === 'ai_expert') return 'ai_expert';
  // The first match wins, and one agent is enough. The kind 'procedure' gives 'protocol' for an
  // emergency article but 'article' for a cardio one, because cardio lists only 'protocol' there.
  return KB_CATS.find(cat => hasKeyUnderHeading(cat, agents, [kind]))?.key ?? 'article';
});

/**
 * An article can have several topics, in the order of the table, or none. Its subspecialties are
 * tried under each of its agents: 'pvd' gives 'chest' and 'vascular' for resp, and 'cardio' as
 * well once the article also belongs to cardio.
 */
export const topicsOf = memoizeByObject(({ agents, subs }: HubItem): readonly string[] =>
  KB_TOPICS.filter(topic => hasKeyUnderHeading(topic, agents, subs)).map(({ key }) => key),
);
