import { useEffect, useState, useSyncExternalStore } from 'react';
import { createPager, type PageSource } from './pager';

export type Paged<Item> = ReturnType<typeof usePaged<Item>>;

/** Loads a list page by page, and starts again when `query` changes. `query` must contain all that `source` uses. */
export function usePaged<Item>(query: string, source: PageSource<Item>) {
  const [current, setCurrent] = useState(() => ({ query, pager: createPager(source) }));
  if (current.query !== query) setCurrent({ query, pager: createPager(source) });
  const { state, refresh, loadMore, update } = current.pager;

  useEffect(() => void refresh(), [refresh]);

  return { ...useSyncExternalStore(state.subscribe, state.get), keyOf: source.keyOf, refresh, loadMore, update };
}
