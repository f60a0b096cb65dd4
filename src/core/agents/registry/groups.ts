import { getPack, SPEC_GROUP_ORDER } from '#/core/specialtyPacks/specialtyPacks';
import type { SpecGroup } from '#/core/specialtyPacks/types';
import { ALL_AGENTS } from './registry';
import type { AgentDef } from './types';

/** The specialty group under which an agent is listed. */
export function groupOf({ id, role }: AgentDef): SpecGroup {
  return role?.group ?? getPack(id).group;
}

const listed = ALL_AGENTS.map(agent => {
  const group = groupOf(agent);
  const { depts, subs } = agent.tax;
  const labels = [...depts, ...subs].map(({ label }) => label);
  return {
    agent,
    group,
    name: agent.name.toLowerCase(),
    depts: agent.depts.toLowerCase(),
    text: [agent.name, agent.depts, agent.tagline, group, ...labels].join(' ').toLowerCase(),
  };
});

export const AGENT_GROUPS: readonly { group: SpecGroup; list: readonly AgentDef[] }[] = SPEC_GROUP_ORDER.map(group => ({
  group,
  list: listed.filter(entry => entry.group === group).map(({ agent }) => agent),
})).filter(({ list }) => list.length > 0);

/** The agents that hold every word of the query, best first; null when it holds no word. */
export function searchAgents(query: string): AgentDef[] | null {
  const words = query.toLowerCase().split(/\s+/).filter(Boolean);
  if (words.length === 0) return null;
  return listed
    .filter(({ text }) => words.every(word => text.includes(word)))
    .map(({ agent, name, depts }) => {
      const weights = words.map(word => (name.includes(word) ? 3 : depts.includes(word) ? 2 : 1));
      return { agent, score: weights.reduce<number>((sum, weight) => sum + weight, agent.live ? 0.5 : 0) };
    })
    .sort((a, b) => b.score - a.score)
    .map(({ agent }) => agent);
}
