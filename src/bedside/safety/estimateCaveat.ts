import type { SafetyRecord } from './safetyRecord';

/**
 * Reasons why a kidney function that was estimated from the creatinine is unreliable. Dialysis removes creatinine.
 * After an acute injury, the creatinine takes days to rise. In pregnancy, it is low.
 */
const CAVEATS = {
  dialysis: '透析时估算公式不反映肾功能',
  aki: '急性肾损伤时估算公式会高估肾功能',
  rising: '肌酐正在上升，估算公式会高估肾功能',
  preg: '妊娠时估算公式不准确',
} as const;

type States = { renal?: SafetyRecord['renal']; rising?: boolean; preg?: string };

/** Says why the estimated kidney function is misleading for this patient. Empty if the estimate is reliable. */
export function estimateCaveat({ renal, rising, preg }: States): string {
  const state = renal || (rising && 'rising') || (preg === 'preg' && 'preg');
  return state ? CAVEATS[state] : '';
}
