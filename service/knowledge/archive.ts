/*
 * Reads the records of the generated pathway files, leaves out those whose specialty begins with
 * 外科术式 and maps each of the rest to one article. The agent is chosen first, because the article's
 * kind and subspecialty both depend on it. The end nodes of a pathway become the article's
 * content; the other nodes supply its key points and its long text. The knowledge base adds ids,
 * dates and status when it loads.
 */
import type { Pathway } from '#/content/pathways/types';
import type { ContentBlock } from '#/core/agents/client/records';
import { PATHWAY_FILES } from '#/generated/pathwayFiles';
import type { Seed } from './seeds';

// Turns the app's decision pathways into sample knowledge articles, because developers need hundreds of articles to try
// the paging, the ranking and the download for offline use.

type ArchivedItem = Seed & { content: readonly ContentBlock[]; sectionsText: string; url?: string };

/** The agent to which a pathway belongs, by its first department. The emergency agent gets all others. */
const AGENT_BY_DEPARTMENT: readonly (readonly [RegExp, string])[] = [
  [/影像|超声/, 'imaging'],
  [/心血管/, 'cardio'],
  [/呼吸/, 'resp'],
  [/内分泌/, 'endo'],
  [/妇|产/, 'obgyn'],
  [/儿/, 'peds'],
  [/神经/, 'neuro'],
];

/** Words in a title that show its subspecialty. The first match counts. */
const SUBSPECIALTY_WORDS: Readonly<Record<string, Readonly<Record<string, RegExp>>>> = {
  imaging: {
    obgyn: /胎|妊娠|孕|宫|卵巢|附件|产/,
    breast: /乳腺/,
    thyroid: /甲状腺/,
    neuro: /脑|颅/,
    chest: /肺|胸/,
    gu: /肾|膀胱|前列腺/,
    abdomen: /肝|胆|胰|肠|腹/,
    msk: /骨|关节/,
  },
  emergency: {
    resus_shock: /休克|脓毒|骤停|过敏/,
    tox: /中毒|过量|中暑|咬|溺/,
    trauma: /伤|骨折/,
    special: /儿|孕|产/,
    cardioneuro: /心|胸痛|脑|卒中|晕厥/,
    resp: /肺|气|呼吸/,
    medical: /肝|胆|胰|肠|腹|消化|肾|钾|钠|糖/,
  },
  cardio: { arrhythmia: /颤|心动|律/, hf: /心衰|心力/, cad: /冠|胸痛|梗死/, htn: /血压/, pvd: /心包|心肌炎/ },
  resp: { pvd: /栓塞/, infection: /肺炎|感染/, asthma: /哮喘/, copd: /慢阻肺|COPD/, rcc: /衰竭|通气|ARDS/ },
  endo: { diabetes: /糖|酮/, thyroid: /甲状腺|甲亢|黏液/, pit_adrenal: /肾上腺|垂体/, bone: /钙|骨/ },
  obgyn: { obs: /产|子痫|胎/, gyn: /卵巢|异位|宫/ },
  peds: { neonate: /新生儿/, resp: /喘|喉|支气管/, neuro_dev: /惊厥/, infect: /热|感染/, gi_nutr: /肠|脱水/ },
  neuro: { cvd: /卒中|出血|梗死|TIA/, epilepsy: /癫痫/, headache: /头痛|晕/, nmd: /肌|吉兰/ },
};

/**
 * The order of the tests decides: a title with both 诊断 and 评分 counts as ddx. Imaging has its own
 * names for the other two kinds.
 */
function kindOf({ title }: Pathway, agent: string): string {
  if (/鉴别|病因|诊断/.test(title)) return 'ddx';
  if (/分级|分期|分层|评分|RADS/.test(title)) return agent === 'imaging' ? 'grading' : 'score';
  return agent === 'imaging' ? 'technique' : 'protocol';
}

const guidelinesFollowedBy = ({ updated }: Pathway) => updated;

function itemFromPathway(pathway: Pathway): ArchivedItem {
  const { title, summary, specialty, refs } = pathway;
  // Only the part before the first slash counts, so "急诊/心血管" goes to emergency and not to cardio.
  const agent = AGENT_BY_DEPARTMENT.find(([words]) => words.test(specialty.split('/')[0]!))?.[1] ?? 'emergency';
  // For imaging, a title with both 胎 and 颅 gets obgyn, which is listed before neuro. Without a
  // match, subs stays empty.
  const sub = Object.entries(SUBSPECIALTY_WORDS[agent] ?? {}).find(([, words]) => words.test(title))?.[0];
  const nodes = Object.values(pathway.nodes);
  const conclusions = nodes.filter(node => node.end === true);
  // Keeps the order of the pathway's nodes, so the first three questions there become the key
  // points.
  const questions = nodes.filter(node => node.end !== true);
  return {
    agent,
    kind: kindOf(pathway, agent),
    subs: sub ? [sub] : [],
    title,
    summary,
    keyPoints: questions.slice(0, 3).map(({ q }) => q),
    sourceName: guidelinesFollowedBy(pathway),
    url: refs.find(ref => ref.url)?.url,
    content: conclusions.map(({ title, rec }) => ({ t: 'p', text: `【${title}】${rec}` })),
    sectionsText: questions
      .flatMap(({ q, options }) => [
        `## ${q}`,
        ...options.map(({ label, to }) => `${label} → ${pathway.nodes[to]?.title}`),
      ])
      .join('\n'),
  };
}

/**
 * The order matters: the knowledge base numbers these articles from 2001 by position, so leaving
 * out one more pathway shifts the ids of those after it.
 */
export const itemsFromPathways = (): ArchivedItem[] =>
  PATHWAY_FILES.flatMap(file => file.records())
    .filter(({ specialty }) => !specialty.startsWith('外科术式'))
    .map(itemFromPathway);
