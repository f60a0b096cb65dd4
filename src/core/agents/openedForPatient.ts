/**
 * For each agent, when a button last opened it for the current patient. The next question to this agent is then about
 * the current patient, even if the last questions were about somebody else.
 */
export const openedForPatient = new Map<string, number>();
