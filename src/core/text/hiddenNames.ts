let readNames: () => readonly string[] = () => [];

/**
 * Sets the function that returns the patients' names. `scrubPhi` hides these names everywhere, even in "给王建国用头孢", where
 * no pattern finds a name. This file doesn't import `scrubPhi`, whose many patterns would delay the first screen.
 */
export function registerNamesToHide(read: () => readonly string[]) {
  readNames = read;
}

export const hiddenNames = (): readonly string[] => readNames();
