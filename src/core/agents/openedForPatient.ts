/**
 * For each agent, the last time when a button opened it for the current patient. The next question there is then about
 * this patient, even if the last questions were about somebody else.
 */
export const openedForPatient = new Map<string, number>();
