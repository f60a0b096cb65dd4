/*
 * Reads and stores which discipline the news lane opens with. The last one shown comes first, then
 * the first agent with a stored profile, then the first agent of the registry.
 */
import { profileKey } from '#/core/agents/profile/agentProfile';
import { AGENTS } from '#/core/agents/registry/registry';
import { migrateSubs } from '#/core/specialtyPacks/subspecialtyRenames';
import { asText, asTexts, fieldsOf, parseJson } from '#/core/state/json';
import { storage } from '#/platform/storage';

const LAST_SHOWN_AGENT_KEY = 'qv.orbisca.spec.v1';

const readProfile = fieldsOf({ dept: asText, subs: asTexts });

/**
 * Every discipline has one agent. Returns the agent whose discipline's news is shown first, and the subspecialties that
 * the doctor has chosen for each agent.
 */
export async function readDisciplineChoice() {
  const keys = [LAST_SHOWN_AGENT_KEY, ...AGENTS.map(profileKey)];
  // If the storage can't be read, the map is empty, so the result is the first agent and no
  // subspecialties.
  const storedTexts = await storage.getMany(keys).catch(() => new Map<string, string>());
  const doctorsSubspecialties = new Map<string, string[]>();
  for (const agent of AGENTS) {
    const profile = readProfile(parseJson(storedTexts.get(profileKey(agent)) ?? ''));
    const hasProfile = profile.dept !== '' || profile.subs.length > 0;
    if (hasProfile) doctorsSubspecialties.set(agent.id, migrateSubs(agent.id, profile.subs));
  }
  // A stored id that no longer belongs to an agent finds nothing here, so the next choice applies.
  const lastShownAgent = AGENTS.find(({ id }) => id === storedTexts.get(LAST_SHOWN_AGENT_KEY));
  const firstAgentWithProfile = AGENTS.find(({ id }) => doctorsSubspecialties.has(id));
  return { disciplineAgent: lastShownAgent ?? firstAgentWithProfile ?? AGENTS[0], doctorsSubspecialties };
}

/**
 * Doesn't wait for the storage and ignores a failure, which costs only the remembered choice.
 */
export function rememberDiscipline(agentId: string) {
  storage.set(LAST_SHOWN_AGENT_KEY, agentId).catch(() => {});
}
