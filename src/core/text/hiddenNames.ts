let readNames: () => readonly string[] = () => [];

/**
 * Sets the function that returns the patients' names. The scrubber hides them everywhere, even in "给王建国用头孢", where no
 * rule finds a name. This file is separate from the scrubber, because its many patterns would delay the first screen.
 */
export function registerNamesToHide(read: () => readonly string[]) {
  readNames = read;
}

export const hiddenNames = (): readonly string[] => readNames();
