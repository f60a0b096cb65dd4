import { drugsIn } from '#/content/drugs/drugsIn';
import { norm, topicsOf, withoutUnfinishedWord, withTitleWords } from '#/core/text/searchQuery';
import { DRUG_MENTIONS } from '#/generated/DRUG_MENTIONS';
import { labsList, pathwayList, sceneList } from './catalogueIndex';
import { EVERYDAY_NAMES } from './everydayNames';
import { allTools } from './toolMeta';

export type SearchHit = {
  kind: 'tool' | 'guideline' | 'pathway' | 'scene' | 'labs';
  key: string;
  title: string;
  sub: string;
  icon: string;
  score: number;
};

type Entry = {
  hit: Omit<SearchHit, 'score'>;
  /** Points for the kind of content. They decide the order of equally good hits. */
  bonus: number;
  titles: readonly string[];
  otherTexts: string;
  /** All everyday names in one text, each between two 、. */
  everydayNames: string;
};

function entry(hit: Entry['hit'], bonus: number, titles: readonly string[], otherTexts: string): Entry {
  const names = EVERYDAY_NAMES[hit.key];
  return {
    hit,
    bonus,
    titles: titles.map(norm),
    otherTexts: norm(otherTexts),
    everydayNames: names ? norm(`、${names}、`) : '',
  };
}

const idOf = ({ kind, key }: Entry['hit']) => `${kind}:${key}`;

function readEntries(): ReadonlyMap<string, Entry> {
  const all = [
    ...allTools().map(({ key, name, short, desc, icon, group, guideline, dept }) =>
      entry(
        {
          kind: guideline ? 'guideline' : 'tool',
          key,
          title: name,
          sub: guideline ? `指南决策 · ${dept}` : group,
          icon,
        },
        5,
        [short, name],
        desc + group + key,
      ),
    ),
    ...pathwayList().map(({ key, title, specialty, summary }) =>
      entry(
        { kind: 'pathway', key, title, sub: `诊疗路径 · ${specialty}`, icon: '🧭' },
        0,
        [title],
        summary + specialty,
      ),
    ),
    ...sceneList().map(({ key, title, lead, steps }) =>
      entry({ kind: 'scene', key, title, sub: `床旁场景 · ${steps} 步`, icon: '🗂️' }, 2, [title], lead),
    ),
    ...labsList().map(({ href, name, keywords, desc }) =>
      entry({ kind: 'labs', key: href, title: name, sub: '科研 Labs', icon: '🧪' }, -1, [name], keywords + desc),
    ),
  ];
  return new Map(all.map(newEntry => [idOf(newEntry.hit), newEntry]));
}

const SCORES = {
  sameTitle: 100,
  titleBeginning: 80,
  withinTitle: 60,
  everydayName: 50,
  nameBeginning: 40,
  otherText: 30,
};

function scoreInTitle(title: string, query: string): number {
  if (title === query) return SCORES.sameTitle;
  if (title.startsWith(query)) return SCORES.titleBeginning;
  return title.includes(query) ? SCORES.withinTitle : 0;
}

const CHARACTERS_PER_POINT = 20;
const MAX_LOST_POINTS = 4;

/**
 * A whole name counts more than the beginning of one: 要不要做CT finds the rules for a CT before 要不要做CTPA. The first names
 * of an entry fit best, so a name loses points the later it stands.
 */
function scoreOfName(everydayNames: string, query: string, place: number): number {
  const wholeName = everydayNames.indexOf(`、${query}、`, place);
  const charactersBefore = wholeName >= 0 ? wholeName : place;
  const lostPoints = Math.min(Math.floor(charactersBefore / CHARACTERS_PER_POINT), MAX_LOST_POINTS);
  return (wholeName >= 0 ? SCORES.everydayName : SCORES.nameBeginning) - lostPoints;
}

/**
 * The everyday names that count. If the phone itself answers a question, most names are too vague. So only a calculator's
 * first name counts, and it gets only as many points as a word of the description.
 */
type CountedNames = 'all' | 'first';

function scoreOf({ hit, titles, everydayNames, otherTexts }: Entry, query: string, countedNames: CountedNames): number {
  const titleScore = Math.max(...titles.map(title => scoreInTitle(title, query)));
  if (titleScore > 0) return titleScore;
  // Names are found only by their beginning: 肾上腺素 (adrenaline) must not find 去甲肾上腺素 (noradrenaline).
  const place = everydayNames.indexOf(`、${query}`);
  if (place >= 0 && countedNames === 'all') return scoreOfName(everydayNames, query, place);
  const isCalculator = hit.kind === 'tool' || hit.kind === 'guideline';
  const isFirstName = isCalculator && everydayNames.startsWith(`、${query}、`);
  return isFirstName || otherTexts.includes(query) ? SCORES.otherText : 0;
}

/** The texts of all content, prepared by the first search. The content never changes while the app runs. */
let entries: ReadonlyMap<string, Entry> | undefined;

function hitsFor(topic: string, countedNames: CountedNames): SearchHit[] {
  if (!topic) return [];
  entries ??= readEntries();
  const hits: SearchHit[] = [];
  for (const candidate of entries.values()) {
    const score = scoreOf(candidate, topic, countedNames);
    if (score > 0) hits.push({ ...candidate.hit, score: score + candidate.bonus });
  }
  return hits.sort((a, b) => b.score - a.score);
}

const WORDS_FOR_SCORE = /评分|打分|得分|量表/;
const SCORE_TITLE = /评分|量表|分级|分期|指数|风险|严重度|活动度|评估/;

/**
 * Puts scores first: 房颤评分 (score for atrial fibrillation) finds CHA₂DS₂-VASc before other hits for 房颤. A tool whose
 * own name is the topic counts as a score, too: ANC评分 finds the calculator ANC.
 */
function withScoresFirst(hits: readonly SearchHit[], topic: string): readonly SearchHit[] {
  const isScore = (hit: SearchHit) =>
    (hit.kind === 'tool' || hit.kind === 'guideline') &&
    (SCORE_TITLE.test(hit.title) || entries!.get(idOf(hit))!.titles.includes(topic));
  return [...hits.filter(isScore), ...hits.filter(hit => !isScore(hit))];
}

/** The score of a hit for only a part of the query. Such a hit ranks below all hits for the whole query. */
const PARTIAL_MATCH = -1;

const idsMentioning = (drugs: readonly string[]) => drugs.flatMap(drug => DRUG_MENTIONS[drug] ?? []);

/**
 * Returns the content that mentions a drug of the query. A brand finds the same as its drug: 泰能 and 亚胺培南
 * (imipenem). If nothing mentions the drug, its classes count, the narrowest first: 布洛芬 (ibuprofen) finds the NSAIDs.
 */
function idsForDrugs(query: string): string[] {
  const acceptsUnclearNames = true;
  const drugsOfQuery = drugsIn(query, acceptsUnclearNames);
  const idsByDrug = drugsOfQuery.flatMap(({ drugs }) => idsMentioning(drugs));
  const idsByClass = drugsOfQuery.flatMap(({ drugs, classes }) => {
    const narrowestClassFirst = [...classes].reverse();
    return idsMentioning(drugs).length > 0 ? [] : idsMentioning(narrowestClassFirst);
  });
  return [...idsByDrug, ...idsByClass];
}

/** Prepares the texts and the drug names, so that the first search needs no time for them. */
export function prepareSearch(): void {
  entries ??= readEntries();
  drugsIn('');
}

function search(query: string, countedNames: CountedNames): SearchHit[] {
  const hitsById = new Map<string, SearchHit>();
  const addIfNew = (hit: SearchHit) => {
    if (!hitsById.has(idOf(hit))) hitsById.set(idOf(hit), hit);
  };
  // Searches for the whole query first, then for shorter forms: 心衰治疗 (treatment of heart failure), then 心衰.
  // The words that titles use come before the typed ones: "AF" finds 房颤 (atrial fibrillation) before "NAFLD". But the
  // phone's own answers need hits that contain the typed word.
  const inTitleWords = countedNames === 'all' ? withTitleWords(query) : query;
  const topics = new Set([inTitleWords, query].flatMap(topicsOf));
  const [wholeQuery = ''] = topics;
  for (const topic of topics) {
    const hasBetterHits = hitsById.size > 0;
    const otherWords = wholeQuery.replace(topic, '');
    const asksForScore = WORDS_FOR_SCORE.test(otherWords);
    const hits = hitsFor(topic, countedNames);
    for (const hit of asksForScore ? withScoresFirst(hits, topic) : hits)
      addIfNew(hasBetterHits ? { ...hit, score: PARTIAL_MATCH } : hit);
  }
  for (const id of idsForDrugs(query)) addIfNew({ ...entries!.get(id)!.hit, score: PARTIAL_MATCH });
  return [...hitsById.values()];
}

/**
 * Returns the best hits first. For 肺炎评分 (pneumonia score), these are hits for the whole query, then hits for 肺炎
 * (pneumonia) alone. If the query names a drug, content that only mentions this drug comes last. If nothing is found, a
 * last word that is still being typed doesn't count: 肺炎评 finds the same as 肺炎.
 */
export function localSearch(query: string, limit = 60, countedNames: CountedNames = 'all'): SearchHit[] {
  const hits = search(query, countedNames);
  if (hits.length > 0) return hits.slice(0, limit);
  const hitsWithoutLastWord = search(withoutUnfinishedWord(query), countedNames);
  return hitsWithoutLastWord.map(hit => ({ ...hit, score: PARTIAL_MATCH })).slice(0, limit);
}
