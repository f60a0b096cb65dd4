/**
 * For each agent, when a button last opened it for the current patient. Questions that were asked there before, about
 * somebody else, then no longer suggest that the next one is about that person, too.
 */
export const openedForPatient = new Map<string, number>();
