import { EMERGENCY } from './emergencyAgent';
import { IMAGING } from './imagingAgent';
import { roleAgent } from './roleAgent';
import { ROLE_SPECS } from './roleSpecs';
import { ROLE_TERMS } from './roleTerms';
import { specialtyAgent } from './specialtyAgent';
import { SPECIALTIES } from './specialtySpecs';
import type { AgentDef, AgentTabKey, AgentTaxonomy } from './types';

/** The agents that the service runs itself. */
export const AGENTS: readonly AgentDef[] = [IMAGING, EMERGENCY, ...SPECIALTIES.map(specialtyAgent)];

/** The agents that a live host answers for. */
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

/** Agent id by the word of the agent's page on the web site. */
export const SLUG_AGENT: ReadonlyMap<string, string> = new Map([
  ['yingxiang', 'imaging'],
  ['jizhen', 'emergency'],
  ...SPECIALTIES.map(({ slug, id }): [string, string] => [slug, id]),
]);

export const hasTab = (agent: AgentDef, key: string | undefined): key is AgentTabKey =>
  agent.tabs.some(tab => tab.key === key);

/** Whether links can be submitted to the agent's knowledge base. */
export const canSubmit = (agent: AgentDef): boolean => hasTab(agent, 'submit');

/** Whether answers can be submitted to the agent's knowledge base. */
export const canSubmitQa = (agent: AgentDef): boolean => agent.live || agent.role !== undefined;

/** The agent's own label of a knowledge kind, else the first that any agent has, else the kind itself. */
export function kindLabel(agent: AgentDef, kind: string): string {
  const labelled = [agent, ...ALL_AGENTS].find(candidate => candidate.tax.kinds.has(kind));
  return labelled?.tax.kinds.get(kind) ?? kind;
}

export function subLabel(agent: AgentDef, key: string): string {
  return agent.tax.subs.find(sub => sub.key === key)?.label ?? key;
}

/** The subspecialties offered under a department; "both" and no department offer all of them. */
export function subsForDept(agent: AgentDef, dept?: string | null): AgentTaxonomy['subs'] {
  if (!dept || dept === 'both') return agent.tax.subs;
  return agent.tax.subs.filter(sub => !sub.depts || sub.depts.includes(dept));
}

/** The agent in whose knowledge base an item was found: a role agent shows those of the others. */
export const sourceAgentOf = (agent: AgentDef, item: { via?: string | null }): AgentDef => getAgent(item.via) ?? agent;

/** The site path of a knowledge item, below its owner. */
export function itemWebPath(agent: AgentDef, item: { id: number | string; via?: string | null }): string {
  return `${sourceAgentOf(agent, item).webPath}/${item.id}`;
}

/** The search terms of a role agent's topic: one for each given subspecialty, else those of the whole specialty. */
export function roleTerms(agent: AgentDef, subs: readonly string[] = []): readonly string[] {
  if (subs.length === 0) return ROLE_TERMS.get(agent.id) ?? [agent.name.replace(/科$/, '')];
  return subs.map(key => {
    const label = subLabel(agent, key);
    return label.split(/[与和、（(/\s]/, 1)[0] || label;
  });
}
