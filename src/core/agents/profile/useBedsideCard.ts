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
 * Returns the values that the doctor has typed about a person into the bedside tab of an agent's screen, and `setCard`,
 * which changes them. Values typed before `episodeStart` are left out, because they are about an earlier person.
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
