import { IMAGING_DUTY_LISTS } from './imagingDutyLists';
import type { DutyItem, DutyList } from './types';

type DutyListSet = { lists: readonly DutyList[]; suggest: (hour: number) => string };

const SETS: ReadonlyMap<string, DutyListSet> = new Map([
  ['imaging', { lists: IMAGING_DUTY_LISTS, suggest: hour => (hour >= 18 || hour < 8 ? 'img-night' : 'img-day') }],
]);

/** A specialty's own lists; one without any uses the general shift lists. */
export const dutyListsFor = (specialtyId: string): DutyListSet | null => SETS.get(specialtyId) ?? null;

export function getDutyList(id: string): { list: DutyList; siblings: DutyList[] } | null {
  for (const { lists } of SETS.values()) {
    const list = lists.find(list => list.id === id);
    if (list) return { list, siblings: lists.filter(other => other !== list) };
  }
  return null;
}

export function dutyItemKey(item: DutyItem): string {
  return `${item.kind}:${item.kind === 'tool' ? item.key : item.kind === 'route' ? item.path : item.label}`;
}
