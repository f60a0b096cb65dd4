/**
 * For each agent, when a button last opened it for the current patient. The next question there is then about that
 * patient, even if the last ones were about somebody else.
 */
export const openedForPatient = new Map<string, number>();
