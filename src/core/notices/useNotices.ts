import { useDocument } from '#/core/state/useDocument';
import { noticeState } from './noticeStore';

/** Returns the notices and the number of unread ones, and follows their changes. */
export function useNotices() {
  const { items, readId, synced } = useDocument(noticeState).value;
  return { items, readId, synced, unread: items.filter(({ id }) => id > readId).length };
}
