/*
 * Rates articles for one doctor and filters them into a personal list. `personalize` derives the
 * doctor's interests from profiles, reads and main agent, builds one matcher for them and runs
 * each article through it. An article without a match gets no entry in `fits`; for the others,
 * capped match points are added to adjustments for department, seniority, guideline origin,
 * reading habits, age and popularity. `filterMine` uses that map both to decide what is listed and
 * to sort it, so it needs the fits of the same items.
 */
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

/** How well an article suits the doctor, the reasons to show, and the keys of the doctor's interests that match. */
export type HubFit = { score: number; reasons: readonly string[]; read: boolean; dirs: readonly string[] };

type HubFits = ReadonlyMap<number, HubFit>;

export const MINE_SORTS = [
  { key: 'fit', label: '为你推荐' },
  { key: 'new', label: '最新' },
  { key: 'hot', label: '最热门' },
] as const;

export type MineSort = (typeof MINE_SORTS)[number]['key'];

/** Points for an article. `dir` is the key of the doctor's interest (`HubDirection`) that the article matches. */
type ScorePart = { points: number; reason?: string; dir?: string };

const MAX_MATCH_POINTS = 12;
const MAX_REASONS = 3;
/**
 * Leaves an undated article almost no points for freshness: 2 × e^-6 is about 0.005.
 */
const AGE_OF_UNDATED_DAYS = 60;

const sumPoints = (parts: readonly ScorePart[]) => parts.reduce((total, { points }) => total + points, 0);
/**
 * The 1 keeps the divisor above zero when there are no counts.
 */
const highestCount = (counts: Counts) => Math.max(1, ...Object.values(counts));

/** Returns a function that gives an article points for each of the doctor's interests that the article matches. */
function directionMatcher(dirs: readonly HubDirection[], profiles: Profiles, reads: HubReads) {
  const highestReadCount = highestCount(reads.subs);
  // Every interest must name an agent of the registry, or reading `agentDef.role` below throws.
  const withAgentDefs = dirs.map(dir => ({ ...dir, agentDef: getAgent(dir.agent)! }));
  const wholeSpecialties = withAgentDefs.filter(({ sub, agentDef }) => !sub && !agentDef.role);
  // Agents with a `role` have no articles of their own. Other agents' articles match if they contain specialty words.
  const roleDirections = withAgentDefs
    .filter(({ from, agentDef }) => from === 'set' && agentDef.role)
    .map(({ key, sub, label, agentDef }) => ({
      dir: key,
      reason: sub ? label : agentDef.name,
      words: roleTerms(agentDef, sub ? [sub] : [])
        .map(norm)
        .filter(Boolean),
    }));
  const doctorsTopics = KB_TOPICS.filter(topic =>
    dirs.some(({ agent, sub }) => hasKeyUnderHeading(topic, [agent], [sub])),
  ).map(({ key }) => key);

  // Stops at the first signal that applies: followed gives 6 points, frequent questions up to 4,
  // frequent reads up to 3. Questions are compared with the highest count of the same agent, reads
  // with the highest of all agents. With `learned` {chest: 3, msk: 12}, chest has a share of 0.25
  // and gets 1 point; a share of 0.2 or less falls through to the reads.
  function scoreSubspecialty(agent: string, sub: string): ScorePart[] {
    const dir = subKey(agent, sub);
    const label = () => subLabel(getAgent(agent)!, sub);
    const { subs = [], learned = {} }: Partial<AgentProfile> = profiles[agent] ?? {};
    if (subs.includes(sub)) return [{ points: 6, reason: label(), dir }];
    const questionCount = learned[sub] ?? 0;
    const questionShare = questionCount >= OFTEN_ASKED ? questionCount / highestCount(learned) : 0;
    if (questionShare > 0.2) return [{ points: 4 * questionShare, reason: `常问${label()}`, dir }];
    const readCount = reads.subs[dir] ?? 0;
    const readShare = readCount >= OFTEN_READ ? readCount / highestReadCount : 0;
    return readShare > 0.3 ? [{ points: 3 * readShare, reason: `常看${label()}`, dir }] : [];
  }

  function scoreRoleWords(item: HubItem, { words, ...match }: (typeof roleDirections)[number]): ScorePart[] {
    const { title, kw, body } = textOf(item);
    // An interest gives one match however many of its words occur, and a hit in `body` matters
    // only without one in `title` or `kw`.
    if (words.some(word => title.includes(word) || kw.includes(word))) return [{ points: 5, ...match }];
    return words.some(word => body.includes(word)) ? [{ points: 2, ...match }] : [];
  }

  return (item: HubItem): ScorePart[] => {
    const matches = [
      ...item.agents.flatMap(agent => item.subs.flatMap(sub => scoreSubspecialty(agent, sub))),
      ...wholeSpecialties
        .filter(({ agent }) => item.agents.includes(agent))
        .map(({ key, agentDef }) => ({ points: 4, reason: agentDef.name, dir: key })),
      ...roleDirections.flatMap(role => scoreRoleWords(item, role)),
    ];
    if (matches.length > 0) return matches;
    // A merely related topic gives points only if none of the article's agents knows the doctor's subspecialties.
    if (item.agents.some(agent => isSet(profiles[agent]))) return [];
    // This match has no `dir`, so the article appears in the full list but not when `filterMine`
    // is asked for a single interest.
    const relatedTopic = topicsOf(item).find(topic => doctorsTopics.includes(topic));
    return relatedTopic ? [{ points: 2.5, reason: `相关：${topicLabel(relatedTopic)}` }] : [];
  };
}

/** Radiologists and sonographers share one library, so articles for the other department lose points. */
function scoreDepartment({ dept, modality }: HubItem, doctorsDept?: string): ScorePart {
  if (doctorsDept !== 'radiology' && doctorsDept !== 'ultrasound') return { points: 0 };
  const isForOtherDept = (dept === 'radiology' || dept === 'ultrasound') && dept !== doctorsDept;
  // A list such as ['CT', 'US'] counts against neither department, and an empty one costs nothing.
  const isOnlyAboutOtherModality =
    modality.length > 0 &&
    (doctorsDept === 'ultrasound' ? !modality.includes('US') : modality.every(code => code === 'US'));
  // The penalties add up: for a sonographer, a radiology article with only CT gets -4 - 1.5 =
  // -5.5.
  let points = 0;
  if (dept === doctorsDept) points = 1;
  if (isForOtherDept) points = -4;
  if (isOnlyAboutOtherModality) points -= 1.5;
  return { points };
}

function scoreSeniority(cat: string, title?: string): ScorePart {
  // An empty title is rated as attending; a title without an entry in the table gives 0 points.
  const seniority = TITLE_CAT_WEIGHTS[title || 'attending'];
  const points = seniority?.weights[cat] ?? 0;
  return { points, reason: points >= 1.5 ? `${seniority?.short}常用·${catLabel(cat)}` : undefined };
}

const isChineseSource = ({ title, sourceName, sourceType }: HubItem) =>
  sourceType === 'wechat' || /中国|中华|国内|专家共识|(?:共识|指南)（\d{4}/.test(title + sourceName);

function scoreGuidelineOrigin(item: HubItem, preferredOrigin?: string): ScorePart {
  const origin = isChineseSource(item) ? 'cn' : 'intl';
  if (catOf(item) !== 'guideline' || origin !== preferredOrigin) return { points: 0 };
  return { points: 1.2, reason: origin === 'cn' ? '国内指南' : '国际指南' };
}

function scoreFreshness({ date }: HubItem, now: number): ScorePart {
  // A date that can't be parsed gives NaN. A future date gives a negative age, which is raised to
  // 0 and so shown as today.
  const days = (now - Date.parse(date)) / DAY;
  const ageDays = Number.isNaN(days) ? AGE_OF_UNDATED_DAYS : Math.max(0, days);
  // Starts at 2 points and falls to about 0.74 after 10 days.
  const points = 2 * Math.exp(-ageDays / 10);
  if (ageDays < 1) return { points, reason: '今天' };
  return { points, reason: ageDays <= 3 ? `近 ${Math.ceil(ageDays)} 天` : undefined };
}

/**
 * The logarithm flattens large numbers: 9 views give 0.5 points, and 99 already give the full 1. A
 * share counts as two views.
 */
const scorePopularity = ({ views = 0, shares = 0 }: HubItem): ScorePart => ({
  points: Math.min(1, Math.log10(1 + views + 2 * shares) / 2),
});

/** Returns the doctor's interests, and how well each article fits the doctor. Articles of other fields have no fit. */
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
  const matchesOf = directionMatcher(dirs, profiles, reads);
  const readIds = new Set(reads.ids);

  for (const item of items) {
    const matches = matchesOf(item);
    if (matches.length === 0) continue;
    // If several agents share the article, uses the doctor's profile at the first agent that knows any subspecialties.
    const agentOfProfile = item.agents.find(agent => isSet(profiles[agent])) ?? item.agents[0] ?? '';
    // Can be undefined, as an article may match through the main specialty or a role's words
    // alone. Seniority is then rated as attending, and department and guideline origin give
    // nothing.
    const profile = profiles[agentOfProfile];
    const read = readIds.has(item.id);
    const readsOfCategory = reads.cats[catOf(item)] ?? 0;
    const adjustments = [
      scoreDepartment(item, agentOfProfile === 'imaging' ? profile?.dept : undefined),
      scoreSeniority(catOf(item), profile?.title),
      scoreGuidelineOrigin(item, profile?.guidelinePref),
      { points: 0.4 * Math.log2(1 + readsOfCategory) },
      scoreFreshness(item, now),
      { points: read ? -3 : 0 },
      scorePopularity(item),
    ];
    // Matches come before adjustments, so the doctor's interests fill the three places first. The
    // set drops repeated reasons.
    const reasons = new Set([...matches, ...adjustments].flatMap(({ reason }: ScorePart) => reason ?? []));
    // The cap covers the matches alone, so an article at the cap still loses 3 points once read. A
    // score can be negative, and the article stays listed.
    fits.set(item.id, {
      score: Math.min(sumPoints(matches), MAX_MATCH_POINTS) + sumPoints(adjustments),
      reasons: [...reasons].slice(0, MAX_REASONS),
      read,
      dirs: matches.flatMap(({ dir }) => dir ?? []),
    });
  }
  return { fits, dirs };
}

type MineFilter = Pick<HubFilter, 'agent' | 'q' | 'hits'> & { sort: MineSort; dir?: string };

/** Returns the articles for the doctor's interests. During a search, "fit" puts the best match for the query first. */
export function filterMine(items: readonly HubItem[], fits: HubFits, { sort, dir, ...filter }: MineFilter): HubItem[] {
  const fitting = items.filter(({ id }) => (dir ? fits.get(id)?.dirs.includes(dir) : fits.has(id)));
  // For "fit", the order by "new" remains among equal scores, because the sort below is stable.
  const filtered = filterHub(fitting, { ...filter, sort: sort === 'fit' ? 'new' : sort });
  if (sort !== 'fit' || filter.q?.trim()) return filtered;
  return filtered.sort((a, b) => fits.get(b.id)!.score - fits.get(a.id)!.score);
}
