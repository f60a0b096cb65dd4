import { profileKey } from '#/core/agents/profile/agentProfile';
import { AGENTS } from '#/core/agents/registry/registry';
import { migrateSubs } from '#/core/specialtyPacks/subspecialtyRenames';
import { asText, asTexts, fieldsOf, parseJson } from '#/core/state/json';
import { storage } from '#/platform/storage';

const KEY = 'qv.orbisca.spec.v1';

const readProfile = fieldsOf({ dept: asText, subs: asTexts });

/** Returns the agent whose news to show first, and the subspecialties that the doctor has chosen for each agent. */
export async function readDisciplineChoice() {
  const stored = await storage.getMany([KEY, ...AGENTS.map(profileKey)]).catch(() => new Map<string, string>());
  const ownSubs = new Map<string, string[]>();
  for (const agent of AGENTS) {
    const { dept, subs } = readProfile(parseJson(stored.get(profileKey(agent)) ?? ''));
    if (dept || subs.length > 0) ownSubs.set(agent.id, migrateSubs(agent.id, subs));
  }
  const agent =
    AGENTS.find(({ id }) => id === stored.get(KEY)) ?? AGENTS.find(({ id }) => ownSubs.has(id)) ?? AGENTS[0];
  return { agent, ownSubs };
}

export function rememberDiscipline(agentId: string) {
  storage.set(KEY, agentId).catch(() => {});
}
