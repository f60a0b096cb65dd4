import type { AgentDef } from '#/core/agents/registry/types';
import { storage } from '#/platform/storage';

/** The person whom the values typed at an agent are about: the ward patient `pid`, or else an off-ward person. */
export type Subject = { agent: AgentDef; pid?: string };

/** The subject's part of a storage key: "cardio@p1" for a ward patient, "cardio" for an off-ward person. */
export const subjectId = ({ agent, pid }: Subject): string => (pid ? `${agent.id}@${pid}` : agent.id);

/** Deletes everything that was typed for the ward patient at any agent. */
export async function deletePatientAgentData(pid: string): Promise<void> {
  const keys = await storage.keys('qv');
  const patientKeys = keys.filter(key => `${key}.`.includes(`@${pid}.`));
  await Promise.all(patientKeys.map(storage.remove));
}
