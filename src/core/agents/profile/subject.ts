import type { AgentDef } from '#/core/agents/registry/types';
import { storage } from '#/platform/storage';

/** A person whose values the doctor types on an agent's screen. `pid` is the patient record's id, if there is one. */
export type Subject = { agent: AgentDef; pid?: string };

/** The person's part of a storage key: "cardio@p1" for a patient with a record, "cardio" for any other person. */
export const subjectId = ({ agent, pid }: Subject): string => (pid ? `${agent.id}@${pid}` : agent.id);

/** Deletes everything that was typed for the ward patient at any agent. */
export async function deletePatientAgentData(pid: string): Promise<void> {
  const keys = await storage.keys('qv');
  const patientKeys = keys.filter(key => `${key}.`.includes(`@${pid}.`));
  await Promise.all(patientKeys.map(storage.remove));
}
