import type { SafetyRecord } from './safetyRecord';

/**
 * A dialysis clears the blood of what the kidney formulas count on, the creatinine lags days behind an acute injury and
 * is low in pregnancy: failed kidneys come out as sound.
 */
const CAVEATS = {
  dialysis: '透析时估算公式不反映肾功能',
  aki: '急性肾损伤时估算公式会高估肾功能',
  rising: '肌酐正在上升，估算公式会高估肾功能',
  preg: '妊娠时估算公式会高估肾功能',
} as const;

type States = { renal?: SafetyRecord['renal']; rising?: boolean; preg?: string };

/** Why a kidney function that is estimated by the creatinine misleads in these states; empty where it doesn't. */
export function estimateCaveat({ renal, rising, preg }: States): string {
  const state = renal || (rising && 'rising') || (preg === 'preg' && 'preg');
  return state ? CAVEATS[state] : '';
}
