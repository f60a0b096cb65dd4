import type { HistoryEntry } from '#/core/store/storeState';
import { clock, daysSince } from '#/core/time/time';

/** True for progress notes and consultations: their text begins with its own date. */
const hasOwnDate = (toolKey: string) => toolKey === 'workbench' || toolKey.startsWith('agent:');

/**
 * Returns the text of an entry for the clipboard. From the next day on it begins with the date of the calculation,
 * because the text itself gives only the hour of each value.
 */
export function historyTextToCopy({ toolKey, at, emr }: HistoryEntry, now = Date.now()): string {
  const needsDate = daysSince(at, now) > 0 && !hasOwnDate(toolKey);
  return needsDate ? `${clock(at, now)}\n${emr}` : emr;
}
