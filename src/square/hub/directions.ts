import { AGENTS, ALL_AGENTS, getAgent, subLabel } from '#/core/agents/registry/registry';
import type { AgentProfile } from '#/core/agents/registry/types';
import type { Counts } from './hubCounts';
import { type HubReads, subKey } from './hubReads';

/** By agent; one for which the doctor has no profile is absent. */
export type Profiles = Readonly<Record<string, AgentProfile | undefined>>;

/** A field that the doctor works in or cares about. An empty `sub` stands for the agent's whole specialty. */
export type HubDirection = { key: string; agent: string; sub: string; label: string; from: 'set' | 'asked' | 'read' };

/** From how many questions, and how many openings, a subspecialty is a habit. */
export const OFTEN_ASKED = 2;
export const OFTEN_READ = 3;

const ORIGIN_MARKS: Record<HubDirection['from'], string> = { set: '', asked: ' · 常问', read: ' · 常看' };

/** Whether the doctor follows the agent's specialty. */
export const isSet = (profile?: AgentProfile): boolean =>
  profile !== undefined && (profile.subs.length > 0 || Object.keys(profile.learned).length > 0);

const topThree = (counts: Counts, least: number) =>
  Object.entries(counts)
    .filter(([, count]) => count >= least)
    .sort((a, b) => b[1] - a[1])
    .slice(0, 3)
    .map(([key]) => key);

/** What the doctor has set, the main specialty first; then what they ask about, then what they read. */
export function myDirections(profiles: Profiles, reads: HubReads, mainAgentId?: string): HubDirection[] {
  const found = new Map<string, HubDirection>();
  function add(id: string, sub: string, from: HubDirection['from']) {
    const agent = getAgent(id);
    const key = subKey(id, sub);
    if (!agent || found.has(key) || (sub && !agent.tax.subs.some(known => known.key === sub))) return;
    found.set(key, { key, agent: id, sub, label: sub ? subLabel(agent, sub) : '全专业', from });
  }

  if (mainAgentId) {
    const subs = profiles[mainAgentId]?.subs ?? [];
    for (const sub of subs.length > 0 ? subs : ['']) add(mainAgentId, sub, 'set');
  }
  for (const { id } of ALL_AGENTS) for (const sub of profiles[id]?.subs ?? []) add(id, sub, 'set');
  for (const { id } of AGENTS)
    for (const sub of topThree(profiles[id]?.learned ?? {}, OFTEN_ASKED)) add(id, sub, 'asked');
  for (const key of topThree(reads.subs, OFTEN_READ)) {
    const [id = '', sub = ''] = key.split(':');
    add(id, sub, 'read');
  }
  return [...found.values()];
}

/** The directions as choices; a subspecialty names its agent only where there are several. */
export function directionOptions(dirs: readonly HubDirection[]) {
  const severalAgents = dirs.some(({ agent }) => agent !== dirs[0]?.agent);
  return dirs.map(({ key, agent, sub, label, from }) => {
    const name = getAgent(agent)?.name ?? agent;
    const prefix = !sub ? `${name}·` : severalAgents ? `${name.slice(0, 2)}·` : '';
    return { key, label: prefix + label + ORIGIN_MARKS[from] };
  });
}
