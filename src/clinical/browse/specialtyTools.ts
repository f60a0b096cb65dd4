import { SUBSPECIALTIES } from '#/core/agents/registry/emergencyTaxonomy';
import { getAgent, subLabel } from '#/core/agents/registry/registry';
import type { AgentDef, AgentTaxonomy } from '#/core/agents/registry/types';
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import { memoizeByObject } from '#/core/state/memoize';
import { allTools, toolMeta } from '#/tools/catalogue/toolMeta';
import type { ToolMeta } from '#/tools/types';
import { SUB_TERMS } from './specialtyTerms';

export { SUB_TERMS };

/** The common tools of a specialty whose own list of tools (`getPack`) is empty. */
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

const MAX_LIST_LENGTH = 10;
/** A tool with this score fits the subspecialty well. One search term in the tool's name is enough for it. */
const GOOD_SCORE = 3;
const MIN_GOOD_MATCHES = 3;
/** Tools in the specialty's own list (`getPack`) get this many extra points for their rank. */
const PACK_BONUS = 2;

function existingTools(keys: readonly string[]): ToolMeta[] {
  return keys.flatMap(key => toolMeta(key) ?? []);
}

/** Returns a tool's texts in lower case. Converts them only once, because that is slow on Android. */
const lowerCaseTexts = memoizeByObject(({ short, name, group, desc }: ToolMeta) => ({
  names: `${short} ${name}`.toLowerCase(),
  group: group.toLowerCase(),
  desc: desc.toLowerCase(),
}));

/** Adds up the points of all search terms. Each term counts once: most in the tool's name, least in its description. */
function matchScore(tool: ToolMeta, terms: readonly string[]): number {
  const { names, group, desc } = lowerCaseTexts(tool);
  let score = 0;
  for (const term of terms) {
    if (names.includes(term)) score += 3;
    else if (group.includes(term)) score += 1.5;
    else if (desc.includes(term)) score += 1;
  }
  return score;
}

function withoutRepeatedNames(tools: readonly ToolMeta[]): ToolMeta[] {
  const seenNames = new Set<string>();
  return tools.filter(({ short }) => {
    const name = short.toLowerCase();
    const isNew = !seenNames.has(name);
    seenNames.add(name);
    return isNew;
  });
}

/** Returns the tools that always come first. Only the subspecialties of emergency medicine have such a list. */
function fixedToolsOf(agent: AgentDef, subspecialty: string): ToolMeta[] {
  if (agent.id !== 'emergency') return [];
  return existingTools(SUBSPECIALTIES.find(({ key }) => key === subspecialty)?.tools ?? []);
}

function rankedTools(agent: AgentDef, subspecialty: string): ToolMeta[] {
  const fixedTools = fixedToolsOf(agent, subspecialty);
  const terms = SUB_TERMS.get(agent.id)?.get(subspecialty) ?? [subLabel(agent, subspecialty)];
  const lowerCaseTerms = terms.map(term => term.toLowerCase());
  const toolKeysOfSpecialty = getPack(agent.id).tools;
  const matches = allTools()
    .filter(tool => !fixedTools.includes(tool))
    .map(tool => ({ tool, score: matchScore(tool, lowerCaseTerms) }))
    .filter(({ score }) => score > 0)
    .map(({ tool, score }) => ({ tool, score: toolKeysOfSpecialty.includes(tool.key) ? score + PACK_BONUS : score }))
    .sort((a, b) => b.score - a.score);
  const goodMatches = matches.filter(({ score }) => score >= GOOD_SCORE);
  const hasEnoughGoodMatches = goodMatches.length >= MIN_GOOD_MATCHES;
  const listedMatches = hasEnoughGoodMatches ? goodMatches : matches;
  const tools = withoutRepeatedNames([...fixedTools, ...listedMatches.map(({ tool }) => tool)]);
  return tools.slice(0, Math.max(MAX_LIST_LENGTH, fixedTools.length));
}

const cachedLists = new Map<string, readonly ToolMeta[]>();

/** Returns the calculators for one subspecialty, the most fitting first. */
export function subTools(agent: AgentDef, subspecialty: string): readonly ToolMeta[] {
  const id = `${agent.id}:${subspecialty}`;
  const list = cachedLists.get(id) ?? rankedTools(agent, subspecialty);
  cachedLists.set(id, list);
  return list;
}

export type SubToolList = { key: string; label: string; tools: readonly ToolMeta[] };

export type SpecialtyTools = {
  agent: AgentDef;
  /** The chosen subspecialties, in the order in which the doctor chose them. */
  mine: SubToolList[];
  common: ToolMeta[];
  /** The subspecialties that the doctor hasn't chosen. */
  others: SubToolList[];
  /** The number of different tools in `mine` and `common`. */
  count: number;
};

/** Returns a specialty's tools, or null for an unknown agent. Ignores chosen subspecialties of other specialties. */
export function mySpecialtyTools(agentId: string, chosenKeys: readonly string[]): SpecialtyTools | null {
  const agent = getAgent(agentId);
  if (!agent) return null;
  const { subs: allSubspecialties }: AgentTaxonomy = agent.tax;
  const allKeys = allSubspecialties.map(({ key }) => key);
  const toolListOf = (key: string): SubToolList => ({ key, label: subLabel(agent, key), tools: subTools(agent, key) });
  const chosenLists = chosenKeys.filter(key => allKeys.includes(key)).map(toolListOf);
  const otherLists = allKeys
    .filter(key => !chosenKeys.includes(key))
    .map(toolListOf)
    .filter(({ tools }) => tools.length > 0);

  const ownToolKeys = getPack(agent.id).tools;
  const commonToolKeys = ownToolKeys.length > 0 ? ownToolKeys : (COMMON_TOOLS_FALLBACK.get(agent.id) ?? []);
  const commonTools = existingTools(commonToolKeys);
  const differentTools = new Set([...chosenLists.flatMap(({ tools }) => tools), ...commonTools]);
  return { agent, mine: chosenLists, common: commonTools, others: otherLists, count: differentTools.size };
}
