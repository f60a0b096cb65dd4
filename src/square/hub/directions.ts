import { ALL_AGENTS, getAgent, AGENTS as LIVE_AGENTS, subLabel } from '#/core/agents/registry/registry';
import type { AgentProfile } from '#/core/agents/registry/types';
import { agentName } from './agentLabels';
import type { Counts } from './hubCounts';
import { type HubReads, subKey } from './hubReads';

/** The doctor's preferences by agent id. An agent is absent if the doctor has never changed its preferences. */
export type Profiles = Readonly<Record<string, AgentProfile | undefined>>;

/** A subspecialty that interests the doctor. An empty `sub` stands for the agent's whole specialty. */
export type HubDirection = { key: string; agent: string; sub: string; label: string; from: 'set' | 'asked' | 'read' };

/** How many questions, or how many opened articles, make a subspecialty an interest of the doctor. */
export const OFTEN_ASKED = 2;
export const OFTEN_READ = 3;

const WHOLE_SPECIALTY = '';

const ORIGIN_MARKS: Record<HubDirection['from'], string> = { set: '', asked: ' · 常问', read: ' · 常看' };

/** True if the doctor has chosen subspecialties at this agent, or has asked the agent about some. */
export const isSet = (profile?: AgentProfile): boolean =>
  profile !== undefined && (profile.subs.length > 0 || Object.keys(profile.learned).length > 0);

const topThreeKeys = (counts: Counts, minCount: number) =>
  Object.entries(counts)
    .filter(([, count]) => count >= minCount)
    .sort((a, b) => b[1] - a[1])
    .slice(0, 3)
    .map(([key]) => key);

/** Lists the main specialty, then the followed subspecialties, those often asked about, and those often read. */
export function myDirections(profiles: Profiles, reads: HubReads, mainAgentId?: string): HubDirection[] {
  const directions = new Map<string, HubDirection>();
  function add(id: string, sub: string, from: HubDirection['from']) {
    const agent = getAgent(id);
    const key = subKey(id, sub);
    if (!agent || directions.has(key)) return;
    const isUnknownSub = sub !== WHOLE_SPECIALTY && agent.tax.subs.every(known => known.key !== sub);
    if (isUnknownSub) return;
    directions.set(key, { key, agent: id, sub, label: sub ? subLabel(agent, sub) : '全专业', from });
  }

  if (mainAgentId) {
    const subs = profiles[mainAgentId]?.subs ?? [];
    if (subs.length === 0) add(mainAgentId, WHOLE_SPECIALTY, 'set');
    for (const sub of subs) add(mainAgentId, sub, 'set');
  }
  for (const { id } of ALL_AGENTS) for (const sub of profiles[id]?.subs ?? []) add(id, sub, 'set');
  for (const { id } of LIVE_AGENTS)
    for (const sub of topThreeKeys(profiles[id]?.learned ?? {}, OFTEN_ASKED)) add(id, sub, 'asked');
  for (const key of topThreeKeys(reads.subs, OFTEN_READ)) {
    const [id = '', sub = ''] = key.split(':');
    add(id, sub, 'read');
  }
  return [...directions.values()];
}

/** Returns a chip for each of the doctor's interests. With several agents, the labels begin with the agent's name. */
export function directionOptions(dirs: readonly HubDirection[]) {
  const hasSeveralAgents = dirs.some(({ agent }) => agent !== dirs[0]?.agent);
  return dirs.map(({ key, agent, sub, label, from }) => {
    let prefix = '';
    if (sub === WHOLE_SPECIALTY) prefix = `${agentName(agent)}·`;
    else if (hasSeveralAgents) prefix = `${agentName(agent).slice(0, 2)}·`;
    return { key, label: prefix + label + ORIGIN_MARKS[from] };
  });
}
