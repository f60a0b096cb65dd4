let names: () => readonly string[] = () => [];

/**
 * Has names hidden from now on wherever they stand: "给王建国用头孢" says by no rule that one is in it. Apart from the
 * scrubber, for whose many patterns the first screen would else wait.
 */
export function registerNamesToHide(read: () => readonly string[]) {
  names = read;
}

export const hiddenNames = (): readonly string[] => names();
