import type { CodedAnswer } from '#/tools/kit/fields';
import { denoise, round } from '#/tools/kit/round';

export const MCI_TO_MBQ = 37;

/** Physical half-lives in hours, for nuclear medicine (NM). */
export const NM_HALF_LIFE_H = {
  tc99m: 6.01,
  f18: 109.8 / 60,
  i131: 8.02 * 24,
  i123: 13.2,
  ga68: 67.7 / 60,
  lu177: 6.65 * 24,
  in111: 67.3,
  tl201: 73.1,
  c11: 20.4 / 60,
  n13: 10 / 60,
};

export const I131_HALF_LIFE_D = 8.02;

/** Returns the fraction of the activity that is left after `time`. Both times have the same unit. */
export function remainingFraction(time: number, halfLife: number): number {
  return Math.exp((-Math.LN2 / halfLife) * time);
}

/** Returns the time in which `start` decays to `end`, in the half-life's unit, or 0 if `end` is higher. */
export function timeToDecay(start: number, end: number, halfLife: number): number {
  return Math.max(0, Math.log(start / end) / (Math.LN2 / halfLife));
}

export type ActivityUnit = 'mCi' | 'MBq';

/**
 * Returns the unit that the doctor chose, or `unanswered` if none was chosen. Each calculator has its own default unit.
 */
export function activityUnit(code: string | undefined, unanswered: ActivityUnit): ActivityUnit {
  return code === 'mCi' || code === 'MBq' ? code : unanswered;
}

export function inMci(activity: number, unit: ActivityUnit): number {
  return unit === 'MBq' ? denoise(activity / MCI_TO_MBQ) : activity;
}

export function inOtherUnit(activity: number, unit: ActivityUnit): string {
  return unit === 'mCi' ? `${round(activity * MCI_TO_MBQ, 4)} MBq` : `${round(activity / MCI_TO_MBQ, 4)} mCi`;
}

export const MCI_OR_MBQ: readonly CodedAnswer[] = [
  ['mCi', 'mCi'],
  ['MBq', 'MBq'],
];
