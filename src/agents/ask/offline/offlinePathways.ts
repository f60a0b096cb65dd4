import { bigrams, overlap } from '#/agents/archive/search';
import { escapeRegExp } from '#/core/text/patterns';
import { pathwayList } from '#/tools/catalogue/catalogueIndex';
import type { OfflineQuestion } from './offlineQuestion';
import { PATHWAY_NAMES } from './pathwayNames';
import { PATHWAY_SIGNS, PATHWAY_VALUES } from './pathwaySigns';

type Pathway = ReturnType<typeof pathwayList>[number];

/** Words of a title that don't belong to the name of the disease, such as 急性 (acute) and 处理 (management). */
const WORDS_AROUND_NAME =
  /^(?:急性|疑似|成人|小儿|儿童|症状性|自发性|大面积|意外|良性|早期|局限|原发性)+|(?:的?(?:识别与处理|诊断与治疗|危险分层与治疗|危险分层|再灌注策略|再灌注|暴露后预防|经验处理|急诊处理|处理|诊治|诊断|处置|决策|评估|影像|分期|分级|鉴别诊断|超声|路径))+$/g;

/** Abbreviations that mostly mean something else than a disease: "SBP" is mostly the systolic blood pressure. */
const AMBIGUOUS = /^(?:SBP|MRI|LAST|CAP|PAS|TEF|GBS|PEP|Bundle)$/;

/** Words in a title that are too common to name its disease, such as 阿司匹林 (aspirin) in "水杨酸（阿司匹林）中毒" (poisoning). */
const TOO_COMMON =
  /^(?:中毒|过量|脓肿|囊肿|气道|产后|胎儿|加拿大|吞服|甲减|甲亢|卵巢|扁桃体|阿司匹林|异烟肼|苯二氮䓬|免疫|非免疫|外阴|囊性|发育不良|诊断流程|通畅性)$/;

const isLongEnough = (name: string) =>
  /[\u4e00-\u9fff]/.test(name) ? name.length >= 2 : /^[A-Z][A-Za-z-]{2,}$/.test(name);

/** Returns all names of the disease in a title: "糖尿病酮症酸中毒" and "DKA" from "糖尿病酮症酸中毒（DKA）处理路径". */
function diseaseNames(title: string): string[] {
  return title
    .replace(/·.*/, '')
    .split(/[/（）()、·]|\s+\/\s+|\s(?=[A-Z])/)
    .map(part => part.trim().replace(WORDS_AROUND_NAME, '').trim())
    .filter(name => isLongEnough(name) && !AMBIGUOUS.test(name) && !TOO_COMMON.test(name));
}

/** Matches any of the names. A Latin name must be a whole word. */
const patternOfNames = (names: readonly string[]) =>
  names.length > 0
    ? new RegExp(
        names.map(name => (/^[\w-]+$/.test(name) ? `(?<![A-Za-z])${name}(?![A-Za-z])` : escapeRegExp(name))).join('|'),
        'i',
      )
    : undefined;

type SearchablePathway = {
  pathway: Pathway;
  namePatterns: readonly RegExp[];
  signs?: RegExp;
  words: ReadonlySet<string>;
};

let searchablePathways: readonly SearchablePathway[] | undefined;

const prepareSearch = (): readonly SearchablePathway[] =>
  pathwayList().map(pathway => ({
    pathway,
    namePatterns: [patternOfNames(diseaseNames(pathway.title)), PATHWAY_NAMES[pathway.key]].filter(
      pattern => pattern !== undefined,
    ),
    signs: PATHWAY_SIGNS[pathway.key],
    words: bigrams(pathway.title + pathway.summary),
  }));

/** Pathways for children only. A pathway for all ages may also name paediatrics, but not as its first specialty. */
const CHILDRENS_SPECIALTY = /^(?:儿科|新生儿)/;

const MENTIONS_OPERATION = /手术|术式|切除|[开切]刀|保守/;
const MENTIONS_IMAGE = /MRI|超声|影像|分期|片/;

/** The values in the question that point to a pathway: "血钾 7.1" (potassium) points to hyperkalaemia. */
const findValueSigns = (question: string) =>
  PATHWAY_VALUES.filter(({ name, low = -Infinity, high = Infinity }) => {
    // Excludes the dose of vitamin K in "维生素 K 10 mg", and the interval in "血糖 2 小时测一次" (every 2 hours).
    const pattern = `(?<![A-Z]|素 ?|维)(?:${name})[ :：高低]*(\\d+(?:\\.\\d+)?)(?![\\d.]| ?[小天次周])`;
    const [, number] = new RegExp(pattern, 'i').exec(question) ?? [];
    return Number(number) < low || Number(number) >= high;
  });

/** Pathways with scores and doses for adults only. They are never offered for a child. */
const ADULT_PATHWAYS: readonly string[] = [
  ...['cap_dispo', 'dka', 'hhs', 'hyperk', 'meningitis', 'sepsis_h1', 'pyelonephritis', 'ct_head', 'htn_emergency'],
  ...['stroke', 'stemi', 'nste_acs'],
];

/** Pathways that are wrong for newborns. A low glucose or a respiratory distress is treated differently in newborns. */
const NOT_FOR_NEWBORNS: readonly string[] = ['hypoglycemia', 'ards'];

/** For a child's doses, these pathways refer to the children's emergency card. */
export const PATHWAYS_WITH_CHILDRENS_CARD: readonly string[] = [
  ...['cardiac_arrest', 'svt', 'bradycardia', 'vt_wct', 'asthma_ex', 'hypoglycemia', 'adrenal_crisis', 'opioid_od'],
];

/** True if the pathway is about an operation, an image or children, but the question is not. */
const isOffTopic = ({ specialty }: Pathway, question: string, isAboutChild: boolean) =>
  (specialty.startsWith('外科术式') && !MENTIONS_OPERATION.test(question)) ||
  (specialty.startsWith('影像') && !MENTIONS_IMAGE.test(question)) ||
  (CHILDRENS_SPECIALTY.test(specialty) && !isAboutChild);

/** A disease that the patient already had: "哮喘病人" (patient with asthma), "有房颤" (has atrial fibrillation). */
const KNOWN_DISEASE =
  /[^，。；、？\s]{2,8}\s?(?:病人|患者)(?=\s?[^，。；？\s]{2})|(?<=^|[，。；、\s])有[^，。；、？\s]{2,6}(?=[，。；])/g;

/** The points that a pathway gets if the question has the name of its disease, a value or a sign. */
const RANK = { name: 100, labValue: 48, sign: 40, knownDisease: 15, vitalSign: 10 };
const OFF_TOPIC_PENALTY = 50;

const SIGN_KEYS_BEST_FIRST = Object.keys(PATHWAY_SIGNS);

/** Finds the pathways for a question, the best first. The name of a disease gives more points than its signs. */
export function matchingPathways({ text, person, isAboutChild }: OfflineQuestion): Pathway[] {
  const questionWords = bigrams(text);
  const knownDiseases = (text.match(KNOWN_DISEASE) ?? []).join('，');
  const isAboutMother = /孕|妊娠|产后/.test(text);

  function pathwayForPerson(key: string): string {
    if (isAboutMother && key === 'htn_emergency') return 'eclampsia';
    return isAboutChild && key === 'dka' ? 'ped_dka' : key;
  }
  const values = findValueSigns(text).map(value => ({ ...value, key: pathwayForPerson(value.key) }));

  function rankByValue(key: string): number {
    const place = values.findIndex(value => value.key === key);
    if (place < 0) return 0;
    return (values[place]!.isVital ? RANK.vitalSign : RANK.labValue) - place;
  }

  function rankBySigns({ pathway: { key }, signs }: SearchablePathway): number {
    return signs?.test(text) ? RANK.sign - SIGN_KEYS_BEST_FIRST.indexOf(key) / 4 : 0;
  }

  function rankOf(entry: SearchablePathway): number {
    const { pathway, namePatterns, words } = entry;
    const { key, specialty } = pathway;
    if (isAboutChild && ADULT_PATHWAYS.includes(key)) return 0;
    if (!isAboutChild && person.age !== undefined && CHILDRENS_SPECIALTY.test(specialty)) return 0;
    if (text.includes('新生儿') && NOT_FOR_NEWBORNS.includes(key)) return 0;

    const names = namePatterns.flatMap(pattern => pattern.exec(text)?.[0] ?? []);
    const offTopic = isOffTopic(pathway, text, isAboutChild);
    const rankWithoutName = Math.max(rankByValue(key), rankBySigns(entry));
    if (names.length === 0) return offTopic ? 0 : rankWithoutName;
    if (names.every(name => knownDiseases.includes(name))) return Math.max(RANK.knownDisease, rankWithoutName);
    const rankByName = RANK.name + 3 * Math.max(...names.map(name => name.length));
    return rankByName + rankWithoutName - (offTopic ? OFF_TOPIC_PENALTY : 0) + overlap(questionWords, words);
  }

  searchablePathways ??= prepareSearch();
  return searchablePathways
    .map(entry => ({ pathway: entry.pathway, rank: rankOf(entry) }))
    .filter(({ rank }) => rank > 0)
    .sort((a, b) => b.rank - a.rank)
    .map(({ pathway }) => pathway);
}
