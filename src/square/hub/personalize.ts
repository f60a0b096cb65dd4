import { getAgent, roleTerms, subLabel } from '#/core/agents/registry/registry';
import type { AgentProfile } from '#/core/agents/registry/types';
import { DAY } from '#/core/time/durations';
import { type HubDirection, isSet, myDirections, OFTEN_ASKED, OFTEN_READ, type Profiles } from './directions';
import { catLabel, catOf, hasKeyUnderHeading, KB_TOPICS, topicLabel, topicsOf } from './hubCatalogue';
import type { Counts } from './hubCounts';
import { filterHub, type HubFilter, norm, textOf } from './hubFilter';
import type { HubItem } from './hubItem';
import { type HubReads, subKey } from './hubReads';
import { TITLE_CAT_WEIGHTS } from './seniority';

/** How well an item suits the doctor, why, and the keys of the directions that it meets. */
export type HubFit = { score: number; reasons: readonly string[]; read: boolean; dirs: readonly string[] };

export type HubFits = ReadonlyMap<number, HubFit>;

export const MINE_SORTS = [
  { key: 'fit', label: '为你推荐' },
  { key: 'new', label: '最新' },
  { key: 'hot', label: '最热门' },
] as const;

export type MineSort = (typeof MINE_SORTS)[number]['key'];

/** One share of an item's score. */
type Term = { points: number; reason?: string; dir?: string };

const MAX_MATCH = 12;
const MAX_REASONS = 3;
const UNDATED_AGE = 60;

const sum = (terms: readonly Term[]) => terms.reduce((total, { points }) => total + points, 0);
const largest = (counts: Counts) => Math.max(1, ...Object.values(counts));

/** Gives the terms by which an item belongs to the doctor's field; none when it doesn't. */
function fieldMatcher(dirs: readonly HubDirection[], profiles: Profiles, reads: HubReads) {
  const mostRead = largest(reads.subs);
  const withAgents = dirs.map(dir => ({ ...dir, of: getAgent(dir.agent)! }));
  const wholes = withAgents.filter(({ sub, of }) => !sub && !of.role);
  // A role agent has no library of its own: its items are known by their words.
  const roles = withAgents
    .filter(({ from, of }) => from === 'set' && of.role)
    .map(({ key, sub, label, of }) => ({
      dir: key,
      reason: sub ? label : of.name,
      words: roleTerms(of, sub ? [sub] : [])
        .map(norm)
        .filter(Boolean),
    }));
  const topics = KB_TOPICS.filter(topic =>
    dirs.some(({ agent, sub }) => hasKeyUnderHeading(topic, [agent], [sub])),
  ).map(({ key }) => key);

  function bySubspecialty(agent: string, sub: string): Term[] {
    const dir = subKey(agent, sub);
    const label = () => subLabel(getAgent(agent)!, sub);
    const { subs = [], learned = {} }: Partial<AgentProfile> = profiles[agent] ?? {};
    if (subs.includes(sub)) return [{ points: 6, reason: label(), dir }];
    const asked = learned[sub] ?? 0;
    const askedShare = asked >= OFTEN_ASKED ? asked / largest(learned) : 0;
    if (askedShare > 0.2) return [{ points: 4 * askedShare, reason: `常问${label()}`, dir }];
    const opened = reads.subs[dir] ?? 0;
    const readShare = opened >= OFTEN_READ ? opened / mostRead : 0;
    return readShare > 0.3 ? [{ points: 3 * readShare, reason: `常看${label()}`, dir }] : [];
  }

  function byWords(item: HubItem, { words, ...term }: (typeof roles)[number]): Term[] {
    const { title, kw, body } = textOf(item);
    if (words.some(word => title.includes(word) || kw.includes(word))) return [{ points: 5, ...term }];
    return words.some(word => body.includes(word)) ? [{ points: 2, ...term }] : [];
  }

  return (item: HubItem): Term[] => {
    const terms = [
      ...item.agents.flatMap(agent => item.subs.flatMap(sub => bySubspecialty(agent, sub))),
      ...wholes
        .filter(({ agent }) => item.agents.includes(agent))
        .map(({ key, of }) => ({ points: 4, reason: of.name, dir: key })),
      ...roles.flatMap(role => byWords(item, role)),
    ];
    if (terms.length > 0 || item.agents.some(agent => isSet(profiles[agent]))) return terms;
    const related = topicsOf(item).find(topic => topics.includes(topic));
    return related ? [{ points: 2.5, reason: `相关：${topicLabel(related)}` }] : [];
  };
}

/** Radiologists and sonographers share the imaging library, and little else. */
function byDepartment({ dept, modality }: HubItem, own?: string): Term {
  if (own !== 'radiology' && own !== 'ultrasound') return { points: 0 };
  const other = own === 'radiology' ? 'ultrasound' : 'radiology';
  const foreignModality =
    modality.length > 0 && (own === 'ultrasound' ? !modality.includes('US') : modality.every(code => code === 'US'));
  return { points: (dept === other ? -4 : dept === own ? 1 : 0) - (foreignModality ? 1.5 : 0) };
}

function bySeniority(cat: string, title?: string): Term {
  const seniority = TITLE_CAT_WEIGHTS[title || 'attending'];
  const points = seniority?.weights[cat] ?? 0;
  return { points, reason: points >= 1.5 ? `${seniority?.short}常用·${catLabel(cat)}` : undefined };
}

const isCn = ({ title, sourceName, sourceType }: HubItem) =>
  sourceType === 'wechat' || /中国|中华|国内|专家共识|(?:共识|指南)（\d{4}/.test(title + sourceName);

function byGuidelineOrigin(item: HubItem, preferred?: string): Term {
  if (catOf(item) !== 'guideline' || preferred !== (isCn(item) ? 'cn' : 'intl')) return { points: 0 };
  return { points: 1.2, reason: preferred === 'cn' ? '国内指南' : '国际指南' };
}

function byFreshness({ date }: HubItem, now: number): Term {
  const days = (now - Date.parse(date)) / DAY;
  const age = Number.isNaN(days) ? UNDATED_AGE : Math.max(0, days);
  return {
    points: 2 * Math.exp(-age / 10),
    reason: age < 1 ? '今天' : age <= 3 ? `近 ${Math.ceil(age)} 天` : undefined,
  };
}

const byPopularity = ({ views = 0, shares = 0 }: HubItem): Term => ({
  points: Math.min(1, Math.log10(1 + views + 2 * shares) / 2),
});

/** The doctor's directions, and a fit for every item that belongs to their field. */
export function personalize(
  items: readonly HubItem[],
  profiles: Profiles,
  reads: HubReads,
  mainAgentId?: string,
  now = Date.now(),
): { fits: HubFits; dirs: readonly HubDirection[] } {
  const dirs = myDirections(profiles, reads, mainAgentId);
  const fits = new Map<number, HubFit>();
  if (dirs.length === 0) return { fits, dirs };
  const matchesOf = fieldMatcher(dirs, profiles, reads);
  const readIds = new Set(reads.ids);

  for (const item of items) {
    const matches = matchesOf(item);
    if (matches.length === 0) continue;
    const deciding = item.agents.find(agent => isSet(profiles[agent])) ?? item.agents[0] ?? '';
    const profile = profiles[deciding];
    const read = readIds.has(item.id);
    const adjustments = [
      byDepartment(item, deciding === 'imaging' ? profile?.dept : undefined),
      bySeniority(catOf(item), profile?.title),
      byGuidelineOrigin(item, profile?.guidelinePref),
      { points: 0.4 * Math.log2(1 + (reads.cats[catOf(item)] ?? 0)) },
      byFreshness(item, now),
      { points: read ? -3 : 0 },
      byPopularity(item),
    ];
    const reasons = new Set([...matches, ...adjustments].flatMap(({ reason }: Term) => reason ?? []));
    fits.set(item.id, {
      score: Math.min(sum(matches), MAX_MATCH) + sum(adjustments),
      reasons: [...reasons].slice(0, MAX_REASONS),
      read,
      dirs: matches.flatMap(({ dir }) => dir ?? []),
    });
  }
  return { fits, dirs };
}

type MineFilter = Pick<HubFilter, 'agent' | 'q' | 'hits'> & { sort: MineSort; dir?: string };

/** The items that fit the doctor. With a search text, the sort "fit" is by relevance. */
export function filterMine(items: readonly HubItem[], fits: HubFits, { sort, dir, ...filter }: MineFilter): HubItem[] {
  const fitting = items.filter(({ id }) => (dir ? fits.get(id)?.dirs.includes(dir) : fits.has(id)));
  const found = filterHub(fitting, { ...filter, sort: sort === 'fit' ? 'new' : sort });
  if (sort !== 'fit' || filter.q?.trim()) return found;
  return found.sort((a, b) => fits.get(b.id)!.score - fits.get(a.id)!.score);
}
