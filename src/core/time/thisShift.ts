import { HOUR } from './durations';

const SHIFT_LENGTH_MS = 12 * HOUR;

/** True if a time is in the present shift, which means the last twelve hours. */
export function isThisShift(at: number, now: number): boolean {
  return at > now - SHIFT_LENGTH_MS;
}
