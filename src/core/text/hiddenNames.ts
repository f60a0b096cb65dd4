let readNames: () => readonly string[] = () => [];

/**
 * Sets the names that the scrubber hides everywhere, even where no rule would find a name: "给王建国用头孢". They have a
 * file of their own, because the scrubber with its many patterns would delay the first screen.
 */
export function registerNamesToHide(read: () => readonly string[]) {
  readNames = read;
}

export const hiddenNames = (): readonly string[] => readNames();
