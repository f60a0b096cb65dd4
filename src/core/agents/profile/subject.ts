import type { AgentDef } from '#/core/agents/registry/types';
import { storage } from '#/platform/storage';

/** Whom the values typed at an agent are about: a ward patient, or somebody who isn't on the ward. */
export type Subject = { agent: AgentDef; pid?: string };

/** Takes the agent's place in the keys of what is stored; the agent's own id holds what belongs to no ward patient. */
export const subjectId = ({ agent, pid }: Subject): string => (pid ? `${agent.id}@${pid}` : agent.id);

/** Takes out of the storage what was typed for a ward patient at any agent. */
export async function deletePatientAgentData(pid: string): Promise<void> {
  const keys = await storage.keys('qv');
  const own = keys.filter(key => `${key}.`.includes(`@${pid}.`));
  await Promise.all(own.map(storage.remove));
}
