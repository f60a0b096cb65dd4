import {
  getShiftGuide,
  listShiftGuides,
  type ShiftGuideSummary,
  suggestShiftGuideId,
} from '#/content/shiftGuides/registry';
import { goRef } from '#/core/navigation/goRef';
import { dutyItemKey, dutyListsFor } from '#/workbench/dutyLists/dutyLists';
import { openDutyItem } from '#/workbench/dutyLists/openDutyItem';

type ShiftGuideOffer = {
  /** True if the guides were made for this specialty only. */
  isOwn: boolean;
  guides: readonly ShiftGuideSummary[];
  suggestedId: string;
  /** The tools and questions in the guide that the app suggests for this hour. */
  items: readonly { key: string; label: string; open: () => void }[];
};

/** Returns a specialty's shift guides (checklists for work on duty), and suggests one for this hour of the day. */
export function shiftGuideOffer(specId: string, hour: number): ShiftGuideOffer {
  const duty = dutyListsFor(specId);
  if (duty) {
    const suggestedId = duty.suggest(hour);
    const items = duty.lists.find(list => list.id === suggestedId)?.items ?? [];
    return {
      isOwn: true,
      guides: duty.lists.map(list => ({ ...list, count: list.items.length })),
      suggestedId,
      items: items.map(item => ({ key: dutyItemKey(item), label: item.label, open: () => openDutyItem(item) })),
    };
  }
  const suggestedId = suggestShiftGuideId(hour);
  const items = getShiftGuide(suggestedId)?.items ?? [];
  return {
    isOwn: false,
    guides: listShiftGuides(),
    suggestedId,
    items: items.map(({ kind, key, label }) => ({ key: `${kind}:${key}`, label, open: () => goRef(kind, key) })),
  };
}
