import { useEffect, useSyncExternalStore } from 'react';
import { tellIfUnsaved } from '#/core/controls';
import type { Change } from '#/core/state/liveDocument';
import { foreground } from '#/platform/foreground';
import {
  type BedsideCard,
  cardEntriesSince,
  cardOrEmptyIfExpired,
  cardStore,
  timestampedCardEdit,
} from './bedsideCard';
import { type Subject, subjectId } from './subject';

/**
 * Returns the values typed about a person into an agent's bedside tab, and `setCard`, which changes them. Values from
 * before `episodeStart`, when the doctor began with this person, are left out.
 */
export function useBedsideCard(subject: Subject, episodeStart?: number) {
  const { get, isReady, subscribe, load, change } = cardStore(subjectId(subject));
  const card = cardEntriesSince(useSyncExternalStore(subscribe, get), episodeStart);
  const cardReady = useSyncExternalStore(subscribe, isReady);
  useEffect(() => {
    const expire = () => void change(card => cardOrEmptyIfExpired(card));
    void load().then(expire);
    return foreground.subscribe(presence => presence === 'active' && expire());
  }, [load, change]);
  const setCard = (cardOrEdit: BedsideCard | Change<BedsideCard>, emptyOutdatedFields?: Change<BedsideCard>) => {
    const edit = typeof cardOrEdit === 'function' ? cardOrEdit : () => cardOrEdit;
    void tellIfUnsaved(change(timestampedCardEdit(edit, Date.now(), episodeStart, emptyOutdatedFields)));
  };
  return { card, cardReady, setCard };
}
