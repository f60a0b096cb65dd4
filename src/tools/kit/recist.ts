import { denoise } from './round';

/**
 * Returns the RECIST 1.1 response for tumours that are still visible. The three numbers are sums of their diameters in
 * mm; `nadir` is the smallest sum so far. If the nadir is 0, a growth of 5 mm alone is a progression.
 */
export function recistResponse(baseline: number, nadir: number, current: number): 'PD' | 'PR' | 'SD' {
  const growth = denoise(current - nadir);
  if (growth >= 5 && growth >= denoise(0.2 * nadir)) return 'PD';
  return denoise(current / baseline) <= 0.7 ? 'PR' : 'SD';
}

/**
 * True if the three sums of tumour diameters show a progression, a growth of at least 5 mm, only if they are in cm. The
 * doctor may then have entered cm.
 */
export function mayBeInCentimetres(baseline: number, nadir: number, current: number): boolean {
  const responseIfCm = recistResponse(10 * baseline, 10 * nadir, 10 * current);
  return baseline < 40 && responseIfCm === 'PD' && recistResponse(baseline, nadir, current) !== 'PD';
}

export const PROGRESSION_IN_CM = '先核对单位：如果填的是厘米，实际已经进展（PD）';
