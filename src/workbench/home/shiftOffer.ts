/*
 * Offers shift checklists for a specialty and picks the one that suits the hour. A specialty with
 * its own duty lists gets those; any other falls back on the shared shift guides. Both branches
 * return the same shape, and each item carries its own `open`, so a caller can show and open items
 * without knowing which source they came from.
 */
import {
  getShiftGuide,
  listShiftGuides,
  type ShiftGuideSummary,
  suggestShiftGuideId,
} from '#/content/shiftGuides/registry';
import { goRef } from '#/core/navigation/goRef';
import { dutyItemKey, dutyListsFor } from '#/workbench/dutyLists/dutyLists';
import { openDutyItem } from '#/workbench/dutyLists/openDutyItem';

export type ShiftGuideOffer = {
  /** The packs are the specialty's own. */
  own: boolean;
  packs: readonly ShiftGuideSummary[];
  suggestedId: string;
  /** Of the suggested pack. */
  items: readonly { key: string; label: string; open: () => void }[];
};

/** The packs of a specialty, and the one for this hour. */
export function shiftGuideOffer(specId: string, hour: number): ShiftGuideOffer {
  const duty = dutyListsFor(specId);
  if (duty) {
    const suggestedId = duty.suggest(hour);
    // An id that matches no list gives an empty `items`, while `packs` still holds every list.
    const items = duty.lists.find(pack => pack.id === suggestedId)?.items ?? [];
    return {
      own: true,
      packs: duty.lists.map(pack => ({ ...pack, count: pack.items.length })),
      suggestedId,
      items: items.map(item => ({ key: dutyItemKey(item), label: item.label, open: () => openDutyItem(item) })),
    };
  }
  const suggestedId = suggestShiftGuideId(hour);
  const items = getShiftGuide(suggestedId)?.items ?? [];
  return {
    own: false,
    packs: listShiftGuides(),
    suggestedId,
    items: items.map(({ kind, key, label }) => ({ key: `${kind}:${key}`, label, open: () => goRef(kind, key) })),
  };
}
