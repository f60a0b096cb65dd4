let readNames: () => readonly string[] = () => [];

/**
 * Sets the function that returns the patients' names. `scrubPhi` hides these names in each text that leaves the phone,
 * even in "给王建国用头孢" (give 王建国 cephalosporins), where no pattern finds a name. This function has a file of its own,
 * because loading the many patterns of `scrubPhi` would delay the first screen.
 */
export function registerNamesToHide(read: () => readonly string[]) {
  readNames = read;
}

export const hiddenNames = (): readonly string[] => readNames();
