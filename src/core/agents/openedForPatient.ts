/**
 * When each agent was last opened by a button that names the ward's current patient: whoever was asked about there before
 * keeps his values from no question any more.
 */
export const openedForPatient = new Map<string, number>();
