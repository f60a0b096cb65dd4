/**
 * The time when a button last opened an agent for the current patient, by the agent's id. The next question to this
 * agent is then about the current patient, even if the last questions were about somebody else.
 */
export const openedForPatient = new Map<string, number>();
