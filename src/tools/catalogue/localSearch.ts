import { drugsIn } from '#/content/drugs/drugsIn';
import { norm, topicsOf, withoutBegunWord } from '#/core/text/findAsked';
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
  bonus: number;
  titles: readonly string[];
  rest: string;
  /** Found by their beginnings: 肾上腺素 is another drug than 去甲肾上腺素. */
  everydayNames: readonly string[];
};

function entry(
  hit: Entry['hit'],
  bonus: number,
  titles: readonly string[],
  rest: string,
  everydayNames: readonly string[] = [],
): Entry {
  return { hit, bonus, titles: titles.map(norm), rest: norm(rest), everydayNames: everydayNames.map(norm) };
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
        EVERYDAY_NAMES[key]?.split('、'),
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
  return new Map(all.map(one => [idOf(one.hit), one]));
}

function scoreOf({ titles, rest, everydayNames }: Entry, query: string): number {
  let best = 0;
  for (const title of titles) {
    const at = title.indexOf(query);
    if (at === 0) best = Math.max(best, title.length === query.length ? 100 : 80);
    else if (at > 0) best = Math.max(best, 60);
  }
  return best || (rest.includes(query) || everydayNames.some(name => name.startsWith(query)) ? 30 : 0);
}

/** The content never changes while the app runs: its texts are prepared once, on the first search. */
let entries: ReadonlyMap<string, Entry> | undefined;

function hitsFor(wanted: string): SearchHit[] {
  if (!wanted) return [];
  entries ??= readEntries();
  const hits: SearchHit[] = [];
  for (const candidate of entries.values()) {
    const score = scoreOf(candidate, wanted);
    if (score > 0) hits.push({ ...candidate.hit, score: score + candidate.bonus });
  }
  return hits.sort((a, b) => b.score - a.score);
}

const ASKS_SCORE = /评分|打分|得分|量表/;
const SCORE = /评分|量表|分级|分期|指数|风险|严重度|活动度|评估/;

/** Of the hits for 房颤 those that score it first, where 房颤评分 is asked for; ANC评分 means the calculator called ANC. */
function scoresFirst(hits: readonly SearchHit[], topic: string, asked: string): readonly SearchHit[] {
  if (!ASKS_SCORE.test(asked)) return hits;
  const isMeant = (hit: SearchHit) =>
    (hit.kind === 'tool' || hit.kind === 'guideline') &&
    (SCORE.test(hit.title) || entries!.get(idOf(hit))!.titles.includes(topic));
  return [...hits.filter(isMeant), ...hits.filter(hit => !isMeant(hit))];
}

/** Less than what a title or a description finds. */
const BESIDE = -1;

const naming = (names: readonly string[]) => names.flatMap(name => DRUG_MENTIONS[name] ?? []);

/**
 * What names a drug of the query anywhere, also by a brand: 泰能 finds what 亚胺培南 does. Then what names the class of a drug
 * that nothing names, the narrowest first: 布洛芬, 那屈肝素.
 */
function idsForDrugs(query: string): string[] {
  const named = drugsIn(query, true);
  return [
    ...named.flatMap(({ drugs }) => naming(drugs)),
    ...named.flatMap(({ drugs, classes }) => (naming(drugs).length > 0 ? [] : naming([...classes].reverse()))),
  ];
}

/** What the first search would otherwise wait for. */
export function prepareSearch(): void {
  entries ??= readEntries();
  drugsIn('');
}

function search(query: string): SearchHit[] {
  const found = new Map<string, SearchHit>();
  const topics = topicsOf(query);
  for (const topic of topics) {
    const isBeside = found.size > 0;
    for (const hit of scoresFirst(hitsFor(topic), topic, topics[0]!.replace(topic, ''))) {
      const id = idOf(hit);
      if (!found.has(id)) found.set(id, isBeside ? { ...hit, score: BESIDE } : hit);
    }
  }
  for (const id of idsForDrugs(query)) if (!found.has(id)) found.set(id, { ...entries!.get(id)!.hit, score: BESIDE });
  return [...found.values()];
}

/**
 * The best hits first; equal ones in the order of tools, pathways, scenes and research tools. Behind those for 肺炎评分 stand
 * those for 肺炎, and then what names a drug. 肺炎评 already finds what 肺炎 does.
 */
export function localSearch(query: string, limit = 60): SearchHit[] {
  const hits = search(query);
  const shown = hits.length > 0 ? hits : search(withoutBegunWord(query)).map(hit => ({ ...hit, score: BESIDE }));
  return shown.slice(0, limit);
}
