import { getShiftPack, listShiftPacks, type ShiftPackSummary, suggestShiftPackId } from '#/content/shiftPacks/registry';
import { goRef } from '#/core/navigation/goRef';
import { dutyItemKey, dutyPacksFor } from '#/workbench/dutyPacks/dutyPacks';
import { openDutyItem } from '#/workbench/dutyPacks/openDutyItem';

export type ShiftOffer = {
  /** The packs are the specialty's own. */
  own: boolean;
  packs: readonly ShiftPackSummary[];
  suggestedId: string;
  /** Of the suggested pack. */
  items: readonly { key: string; label: string; open: () => void }[];
};

/** The packs of a specialty, and the one for this hour. */
export function shiftOffer(specId: string, hour: number): ShiftOffer {
  const duty = dutyPacksFor(specId);
  if (duty) {
    const suggestedId = duty.suggest(hour);
    const items = duty.packs.find(pack => pack.id === suggestedId)?.items ?? [];
    return {
      own: true,
      packs: duty.packs.map(pack => ({ ...pack, count: pack.items.length })),
      suggestedId,
      items: items.map(item => ({ key: dutyItemKey(item), label: item.label, open: () => openDutyItem(item) })),
    };
  }
  const suggestedId = suggestShiftPackId(hour);
  const items = getShiftPack(suggestedId)?.items ?? [];
  return {
    own: false,
    packs: listShiftPacks(),
    suggestedId,
    items: items.map(({ kind, key, label }) => ({ key: `${kind}:${key}`, label, open: () => goRef(kind, key) })),
  };
}
