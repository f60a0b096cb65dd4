import { denoise } from './round';

/**
 * The RECIST 1.1 response of target lesions that have not all gone, from their sums of diameters in mm. After a nadir
 * of 0 the 5 mm alone make a progression.
 */
export function responseOfSums(baseline: number, nadir: number, current: number): 'PD' | 'PR' | 'SD' {
  const growth = denoise(current - nadir);
  if (growth >= 5 && growth >= denoise(0.2 * nadir)) return 'PD';
  return denoise(current / baseline) <= 0.7 ? 'PR' : 'SD';
}

/** Sums in cm are the same numbers, a tenth as large: the 5 mm then hide a progression. */
export function maybeInCentimetres(baseline: number, nadir: number, current: number): boolean {
  const inMm = responseOfSums(10 * baseline, 10 * nadir, 10 * current);
  return baseline < 40 && inMm === 'PD' && responseOfSums(baseline, nadir, current) !== 'PD';
}

export const PROGRESSION_IN_CM = '先核对单位：若填的是厘米，已进展（PD）';
