import { HOUR } from './durations';

const SHIFT_MS = 12 * HOUR;

/** Whether a moment belongs to the present shift, the last twelve hours. */
export function isThisShift(at: number, now: number): boolean {
  return at > now - SHIFT_MS;
}
