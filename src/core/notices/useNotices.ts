/*
 * Shares the notice document with components and adds an unread count, the items whose `id`
 * exceeds `readId`.
 */
import { useDocument } from '#/core/state/useDocument';
import { noticeState } from './noticeStore';

export function useNotices() {
  const { items, readId, synced } = useDocument(noticeState).value;
  return { items, readId, synced, unread: items.filter(({ id }) => id > readId).length };
}
