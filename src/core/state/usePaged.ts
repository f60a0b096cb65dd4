import { useEffect, useState, useSyncExternalStore } from 'react';
import { createPager, type PageSource } from './pager';

export type Paged<Item> = ReturnType<typeof usePaged<Item>>;

/** The pages of one list. `query` names all that `source` depends on: with another one, the list begins anew. */
export function usePaged<Item>(query: string, source: PageSource<Item>) {
  const [held, setHeld] = useState(() => ({ query, pager: createPager(source) }));
  if (held.query !== query) setHeld({ query, pager: createPager(source) });
  const { state, refresh, loadMore, update } = held.pager;

  useEffect(() => void refresh(), [refresh]);

  return { ...useSyncExternalStore(state.subscribe, state.get), keyOf: source.keyOf, refresh, loadMore, update };
}
