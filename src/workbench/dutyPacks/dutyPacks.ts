/*
 * Offers a specialty's duty packs with a suggestion by the hour (7 gives 'img-night', 8 gives
 * 'img-day'), and finds one pack and its siblings by id.
 */
import { IMAGING_DUTY_PACKS } from './imagingPacks';
import type { DutyItem, DutyPack } from './types';

type DutyPackSet = { packs: readonly DutyPack[]; suggest: (hour: number) => string };

const SETS: ReadonlyMap<string, DutyPackSet> = new Map([
  ['imaging', { packs: IMAGING_DUTY_PACKS, suggest: hour => (hour >= 18 || hour < 8 ? 'img-night' : 'img-day') }],
]);

/** A specialty's own packs; one without any uses the general shift packs. */
export const dutyPacksFor = (specialtyId: string): DutyPackSet | null => SETS.get(specialtyId) ?? null;

export function getDutyPack(id: string): { pack: DutyPack; siblings: DutyPack[] } | null {
  for (const { packs } of SETS.values()) {
    const pack = packs.find(pack => pack.id === id);
    if (pack) return { pack, siblings: packs.filter(other => other !== pack) };
  }
  return null;
}

/**
 * Items of the kinds `ask` and `tab` are identified by their label, so rewording a label also
 * changes the key.
 */
export function dutyItemKey(item: DutyItem): string {
  return `${item.kind}:${item.kind === 'tool' ? item.key : item.kind === 'route' ? item.path : item.label}`;
}
