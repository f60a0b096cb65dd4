/*
 * Sorts the agents into specialty groups and searches them by typed words. Both use one list of
 * entries, built once when the module loads, with the text already in lower case.
 */
import { getPack, SPEC_GROUP_ORDER } from '#/core/specialtyPacks/specialtyPacks';
import type { SpecGroup } from '#/core/specialtyPacks/types';
import { ALL_AGENTS } from './registry';
import type { AgentDef } from './types';

/**
 * An agent with a `role` brings its own group; for the others, the specialty pack with the same id
 * decides.
 */
export function groupOf({ id, role }: AgentDef): SpecGroup {
  return role?.group ?? getPack(id).group;
}

/**
 * The fields are joined with spaces, and a search word has none, so a word cannot match across the
 * border of two fields.
 */
const searchEntries = ALL_AGENTS.map(agent => {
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
  list: searchEntries.filter(entry => entry.group === group).map(({ agent }) => agent),
})).filter(({ list }) => list.length > 0);

/**
 * Expects a word already found in the entry's `text`, so 1 means that it stands in the tagline,
 * the group or a label.
 */
function matchWeight(word: string, name: string, depts: string): number {
  if (name.includes(word)) return 3;
  return depts.includes(word) ? 2 : 1;
}

/** Finds the agents that match every word of the query, best match first. Null if the query is empty. */
export function searchAgents(query: string): AgentDef[] | null {
  // Spaces at either end make `split` return empty strings. Without the filter, a query of spaces
  // would match every agent.
  const words = query.toLowerCase().split(/\s+/).filter(Boolean);
  if (words.length === 0) return null;
  return searchEntries
    .filter(({ text }) => words.every(word => text.includes(word)))
    .map(({ agent, name, depts }) => {
      // Match weights are whole numbers and this is added once per agent, so it only decides
      // between equal sums: a name match (3) still beats a live agent's department match (2.5).
      // Agents that are still equal keep their registry order, because the sort is stable.
      const liveBonus = agent.live ? 0.5 : 0;
      return { agent, score: words.reduce((sum, word) => sum + matchWeight(word, name, depts), liveBonus) };
    })
    .sort((a, b) => b.score - a.score)
    .map(({ agent }) => agent);
}
