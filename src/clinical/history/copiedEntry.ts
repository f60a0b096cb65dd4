import type { HistoryEntry } from '#/core/store/storeState';
import { clock, daysSince } from '#/core/time/time';

/** A progress note and a consultation open with their own time. */
const isDated = (toolKey: string) => toolKey === 'workbench' || toolKey.startsWith('agent:');

/** A result tells the hours of its values alone, which from the next day on would read as that day's. */
export const historyTextToCopy = ({ toolKey, at, emr }: HistoryEntry, now = Date.now()): string =>
  daysSince(at, now) > 0 && !isDated(toolKey) ? `${clock(at, now)}\n${emr}` : emr;
