let names: () => readonly string[] = () => [];

/**
 * Has names hidden from now on wherever they stand: "王建国能出院吗" says by no rule that one is in it. Apart from the
 * scrubber, for whose many patterns the first screen would else wait.
 */
export function hideNames(read: () => readonly string[]) {
  names = read;
}

export const hiddenNames = (): readonly string[] => names();
