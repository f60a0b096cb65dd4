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

/** A subject's bedside card since it is this person's; the setter takes a new card or a function of the latest one. */
export function useBedsideCard(subject: Subject, since?: number) {
  const { get, isReady, subscribe, load, change } = cardStore(subjectId(subject));
  const card = cardEntriesSince(useSyncExternalStore(subscribe, get), since);
  const cardReady = useSyncExternalStore(subscribe, isReady);
  useEffect(() => {
    const expire = () => void change(card => cardOrEmptyIfExpired(card));
    void load().then(expire);
    return foreground.subscribe(presence => presence === 'active' && expire());
  }, [load, change]);
  const setCard = (next: BedsideCard | Change<BedsideCard>, cardShown?: Change<BedsideCard>) => {
    void tellIfUnsaved(
      change(timestampedCardEdit(typeof next === 'function' ? next : () => next, Date.now(), since, cardShown)),
    );
  };
  return { card, cardReady, setCard };
}
