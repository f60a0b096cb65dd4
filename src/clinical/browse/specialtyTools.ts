import { SUBSPECIALTIES } from '#/core/agents/registry/emergencyTaxonomy';
import { getAgent, subLabel } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import { remembered } from '#/core/state/remembered';
import { allTools, toolMeta } from '#/tools/catalogue/toolMeta';
import type { ToolMeta } from '#/tools/types';
import { SUB_TERMS } from './specialtyTerms';

export { SUB_TERMS };

/** Common tools of an agent whose specialty pack names none. */
export const COMMON_TOOLS_FALLBACK: ReadonlyMap<string, readonly string[]> = new Map([
  [
    'imaging',
    [
      'lesion_followup_compare',
      'lung_nodule_risk',
      'fleischner',
      'lung_rads',
      'tirads',
      'bi_rads',
      'li_rads',
      'pi_rads',
      'o_rads',
      'bosniak',
      'cad_rads',
      'recist11',
      'mehran',
      'dlp_effdose',
      'cobb_scoliosis',
      'bmd_dxa_qct',
    ],
  ],
]);

const LONGEST_LIST = 10;
const STRONG_RANK = 3;
const FEWEST_STRONG = 3;

function known(keys: readonly string[]): ToolMeta[] {
  return keys.flatMap(key => toolMeta(key) ?? []);
}

/** Found once for all sub-specialties: Android takes long over lower case. */
const textsOf = remembered(({ short, name, group, desc }: ToolMeta) => ({
  names: `${short} ${name}`.toLowerCase(),
  group: group.toLowerCase(),
  desc: desc.toLowerCase(),
}));

/** A term counts once, where it weighs most: in the names, else in the group, else in the description. */
function weightOf(tool: ToolMeta, terms: readonly string[]): number {
  const { names, group, desc } = textsOf(tool);
  let sum = 0;
  for (const term of terms) sum += names.includes(term) ? 3 : group.includes(term) ? 1.5 : desc.includes(term) ? 1 : 0;
  return sum;
}

function rankedTools(agent: AgentDef, sub: string): ToolMeta[] {
  const pinned = agent.id === 'emergency' ? known(SUBSPECIALTIES.find(({ key }) => key === sub)?.tools ?? []) : [];
  const terms = (SUB_TERMS.get(agent.id)?.get(sub) ?? [subLabel(agent, sub)]).map(term => term.toLowerCase());
  const usual = getPack(agent.id).tools;
  const candidates = allTools()
    .filter(tool => !pinned.includes(tool))
    .map(tool => ({ tool, rank: weightOf(tool, terms) }))
    .filter(({ rank }) => rank > 0)
    .map(({ tool, rank }) => ({ tool, rank: usual.includes(tool.key) ? rank + 2 : rank }))
    .sort((a, b) => b.rank - a.rank);
  const strong = candidates.filter(({ rank }) => rank >= STRONG_RANK);
  const taken = strong.length >= FEWEST_STRONG ? strong : candidates;

  const shorts = new Set<string>();
  return [...pinned, ...taken.map(({ tool }) => tool)]
    .filter(({ short }) => {
      const name = short.toLowerCase();
      return !shorts.has(name) && shorts.add(name);
    })
    .slice(0, Math.max(LONGEST_LIST, pinned.length));
}

const lists = new Map<string, readonly ToolMeta[]>();

/** The catalogue's tools for one sub-specialty, the most fitting first. */
export function subTools(agent: AgentDef, sub: string): readonly ToolMeta[] {
  const id = `${agent.id}:${sub}`;
  const list = lists.get(id) ?? rankedTools(agent, sub);
  lists.set(id, list);
  return list;
}

export type SubToolList = { key: string; label: string; tools: readonly ToolMeta[] };

export type SpecialtyTools = {
  agent: AgentDef;
  /** The doctor's sub-specialties, in the doctor's order. */
  mine: SubToolList[];
  common: ToolMeta[];
  others: SubToolList[];
  /** Distinct tools over `mine` and `common`. */
  count: number;
};

export function mySpecialtyTools(agentId: string, chosen: readonly string[]): SpecialtyTools | null {
  const agent = getAgent(agentId);
  if (!agent) return null;
  const { subs } = agent.tax;
  const listOf = (key: string): SubToolList => ({ key, label: subLabel(agent, key), tools: subTools(agent, key) });
  const mine = chosen.filter(key => subs.some(sub => sub.key === key)).map(listOf);
  const usual = getPack(agent.id).tools;
  const common = known(usual.length > 0 ? usual : (COMMON_TOOLS_FALLBACK.get(agent.id) ?? []));
  const others = subs
    .filter(({ key }) => !chosen.includes(key))
    .map(({ key }) => listOf(key))
    .filter(({ tools }) => tools.length > 0);
  const count = new Set([...mine.flatMap(({ tools }) => tools), ...common]).size;
  return { agent, mine, common, others, count };
}
