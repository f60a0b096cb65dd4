import { useEffect, useSyncExternalStore } from 'react';
import { loadNotices, noticeState } from './noticeStore';

/** The notices and how many are unread, followed live. */
export function useNotices() {
  const { items, readId } = useSyncExternalStore(noticeState.subscribe, noticeState.get);
  useEffect(() => void loadNotices(), []);
  return { items, readId, unread: items.filter(({ id }) => id > readId).length };
}
