/*
 * Finds the duty checklists of a specialty, suggests one by the hour, and looks up a single list
 * by its id across all specialties. Unknown ids give null.
 */
import { IMAGING_DUTY_LISTS } from './imagingDutyLists';
import type { DutyItem, DutyList } from './types';

type DutyListSet = { lists: readonly DutyList[]; suggest: (hour: number) => string };

/**
 * Night runs past midnight, hence the "or": 18 to 23 and 0 to 7 give 'img-night', 8 to 17 give
 * 'img-day'.
 */
const LISTS_BY_SPECIALTY: ReadonlyMap<string, DutyListSet> = new Map([
  ['imaging', { lists: IMAGING_DUTY_LISTS, suggest: hour => (hour >= 18 || hour < 8 ? 'img-night' : 'img-day') }],
]);

/** Returns a specialty's checklists for day and night duty. Null if it has none: the app then shows general ones. */
export const dutyListsFor = (specialtyId: string): DutyListSet | null => LISTS_BY_SPECIALTY.get(specialtyId) ?? null;

export function getDutyList(id: string): { list: DutyList; siblings: DutyList[] } | null {
  for (const { lists } of LISTS_BY_SPECIALTY.values()) {
    const list = lists.find(list => list.id === id);
    if (list) return { list, siblings: lists.filter(other => other !== list) };
  }
  return null;
}

export function dutyItemKey(item: DutyItem): string {
  if (item.kind === 'tool') return `tool:${item.key}`;
  if (item.kind === 'route') return `route:${item.path}`;
  return `${item.kind}:${item.label}`;
}
