import { failureText } from './failureText';
import { liveValue } from './liveValue';

/** `page` counts from 1. `offset` is the number of items on the pages before this one. */
export type PageRequest = { page: number; offset: number };

/** `more` says whether there is another page. Without `more`, the list goes on until it has `total` items. */
export type PageReply<Item> = { items: readonly Item[]; total?: number; more?: boolean };

export type PageSource<Item> = {
  load: (request: PageRequest) => Promise<PageReply<Item>>;
  keyOf: (item: Item) => string | number;
};

type PagePosition = 'first' | 'next';

export type PagerState<Item> = {
  items: readonly Item[];
  total?: number;
  more: boolean;
  /** The page that is loading now, and the one that failed to load. */
  busy: PagePosition | null;
  failed: PagePosition | null;
  error: string;
};

/** Loads a list page by page. A refresh replaces a running request. After a failure the loaded items stay. */
export function createPager<Item>({ load, keyOf }: PageSource<Item>) {
  const state = liveValue<PagerState<Item>>({ items: [], more: false, busy: 'first', failed: null, error: '' });
  const changeState = (changes: Partial<PagerState<Item>>) => state.set({ ...state.get(), ...changes });
  let nextRequest: PageRequest = { page: 1, offset: 0 };
  let newestFetch = 0;

  /** Removes repeated items, because the list can change on the service between two requests. */
  const withoutRepeats = (items: readonly Item[]) => {
    const seen = new Set<string | number>();
    return items.filter(item => !seen.has(keyOf(item)) && seen.add(keyOf(item)));
  };

  async function fetchPage(position: PagePosition, request: PageRequest) {
    const fetchNumber = ++newestFetch;
    changeState({ busy: position, failed: null, error: '' });
    try {
      const { items, total, more } = await load(request);
      if (fetchNumber !== newestFetch) return;
      nextRequest = { page: request.page + 1, offset: request.offset + items.length };
      changeState({
        items: withoutRepeats(position === 'first' ? items : [...state.get().items, ...items]),
        total,
        // An empty page ends the list, whatever the service says.
        more: items.length > 0 && (more ?? nextRequest.offset < (total ?? 0)),
        busy: null,
      });
    } catch (failure) {
      if (fetchNumber === newestFetch)
        changeState({ busy: null, failed: position, error: failureText(failure, '加载失败') });
    }
  }

  return {
    state,
    refresh: () => fetchPage('first', { page: 1, offset: 0 }),
    async loadMore() {
      const { busy, more } = state.get();
      if (more && !busy) await fetchPage('next', nextRequest);
    },
    /** Changes the loaded items without a new request, for example after a like or a deletion. */
    update(edit: (items: readonly Item[]) => readonly Item[]) {
      const { items: itemsBefore, total } = state.get();
      const items = edit(itemsBefore);
      const added = items.length - itemsBefore.length;
      nextRequest = { ...nextRequest, offset: nextRequest.offset + added };
      changeState({ items, total: total === undefined ? total : total + added });
    },
  };
}
