import { EMERGENCY } from './emergencyAgent';
import { IMAGING } from './imagingAgent';
import { roleAgent } from './roleAgent';
import { ROLE_SPECS } from './roleSpecs';
import { ROLE_TERMS } from './roleTerms';
import { specialtyAgent } from './specialtyAgent';
import { SPECIALTIES } from './specialtySpecs';
import type { AgentDef, AgentTabKey, AgentTaxonomy } from './types';

/** The agents that have a service of their own. */
export const AGENTS: readonly AgentDef[] = [IMAGING, EMERGENCY, ...SPECIALTIES.map(specialtyAgent)];

/** The agents without a service of their own. For each of them, another agent (the host) answers the questions. */
export const ROLE_AGENTS: readonly AgentDef[] = ROLE_SPECS.map(spec =>
  roleAgent(
    spec,
    AGENTS.find(agent => agent.id === spec.host),
  ),
);

export const ALL_AGENTS: readonly AgentDef[] = [...AGENTS, ...ROLE_AGENTS];

const byId: ReadonlyMap<string, AgentDef> = new Map(ALL_AGENTS.map(agent => [agent.id, agent]));

export function getAgent(id: string | null | undefined): AgentDef | undefined {
  return id ? byId.get(id) : undefined;
}

/** Agent ids by the last word in the address of the agent's page on the web site. */
export const SLUG_AGENT: ReadonlyMap<string, string> = new Map([
  ['yingxiang', 'imaging'],
  ['jizhen', 'emergency'],
  ...SPECIALTIES.map(({ slug, id }): [string, string] => [slug, id]),
]);

export const hasTab = (agent: AgentDef, key: string | undefined): key is AgentTabKey =>
  agent.tabs.some(tab => tab.key === key);

/** True if doctors can add articles to the agent's knowledge base. */
export const canSubmit = (agent: AgentDef): boolean => hasTab(agent, 'submit');

/** True if doctors can add the agent's answers to its knowledge base. */
export const canSubmitQa = (agent: AgentDef): boolean => agent.live || agent.role !== undefined;

/** Returns the name of a kind of knowledge article: the agent's own name for it, or else that of any other agent. */
export function kindLabel(agent: AgentDef, kind: string): string {
  const agentWithKind = [agent, ...ALL_AGENTS].find(({ tax }) => tax.kinds.has(kind));
  return agentWithKind?.tax.kinds.get(kind) ?? kind;
}

export function subLabel(agent: AgentDef, key: string): string {
  return agent.tax.subs.find(sub => sub.key === key)?.label ?? key;
}

export function subsForDept(agent: AgentDef, dept?: string | null): AgentTaxonomy['subs'] {
  if (!dept || dept === 'both') return agent.tax.subs;
  return agent.tax.subs.filter(sub => !sub.depts || sub.depts.includes(dept));
}

/** The agent whose knowledge base holds the article. An agent without a knowledge base shows those of other agents. */
export const sourceAgentOf = (agent: AgentDef, item: { via?: string | null }): AgentDef => getAgent(item.via) ?? agent;

export function itemWebPath(agent: AgentDef, item: { id: number | string; via?: string | null }): string {
  return `${sourceAgentOf(agent, item).webPath}/${item.id}`;
}

/** Returns the search words for the given subspecialties or, without any, for the agent's whole specialty. */
export function roleTerms(agent: AgentDef, subs: readonly string[] = []): readonly string[] {
  if (subs.length === 0) return ROLE_TERMS.get(agent.id) ?? [agent.name.replace(/科$/, '')];
  return subs.map(key => {
    const label = subLabel(agent, key);
    const firstWord = label.split(/[与和、（(/\s]/, 1)[0];
    return firstWord || label;
  });
}
