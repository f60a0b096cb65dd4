import type { HandoffItem } from '#/core/store/storeState';
import { clock } from '#/core/time/time';
import { toDoText } from '#/workbench/patients/valueTimes';

const WARD = { place: '床号', unit: '床', example: '待办，如：复查血钾、追 CT 报告' };
const ROOM = { place: '机房', unit: '', example: '待办，如：补发急诊报告、追临床反馈' };

/** Imaging and nuclear medicine hand over examination rooms, not beds. */
export const handoffWording = (specId: string) => (specId === 'imaging' || specId === 'nucmed' ? ROOM : WARD);

/** Returns the bed or room in front of a to-do. A bed typed as "12" or as "12床" (bed 12) gives the same text. */
export function placeText(bed: string, specId: string): string {
  const { unit } = handoffWording(specId);
  return bed && `${bed.endsWith(unit) ? bed : bed + unit} `;
}

export function quickHandoffText(items: readonly HandoffItem[], specId: string, now = Date.now()): string {
  const lines = items
    .filter(item => !item.done)
    .map((item, index) => `${index + 1}. ${placeText(item.bed, specId)}${toDoText(item, now)}`);
  return [`【交班待办】${clock(now, now)}`, ...lines].join('\n');
}
