import { failureText } from './failureText';
import { liveValue } from './liveValue';

/** `page` counts from 1; `offset` is the number of items that the service has given before it. */
export type PageRequest = { page: number; offset: number };

/** Without `more`, there are more pages while fewer items have come than `total`. */
export type PageReply<Item> = { items: readonly Item[]; total?: number; more?: boolean };

export type PageSource<Item> = {
  load: (request: PageRequest) => Promise<PageReply<Item>>;
  keyOf: (item: Item) => string | number;
};

type Which = 'first' | 'next';

export type PagerState<Item> = {
  items: readonly Item[];
  total?: number;
  more: boolean;
  /** The page that is under way, and the one that could not be had. */
  busy: Which | null;
  failed: Which | null;
  error: string;
};

/** Gathers a list page by page. A refresh overtakes whatever is under way, and a failure keeps what is there. */
export function createPager<Item>({ load, keyOf }: PageSource<Item>) {
  const state = liveValue<PagerState<Item>>({ items: [], more: false, busy: 'first', failed: null, error: '' });
  const change = (changes: Partial<PagerState<Item>>) => state.set({ ...state.get(), ...changes });
  let next: PageRequest = { page: 1, offset: 0 };
  let newest = 0;

  /** Items move between pages while the doctor reads, so that one may come twice. */
  const withoutRepeats = (items: readonly Item[]) => {
    const seen = new Set<string | number>();
    return items.filter(item => !seen.has(keyOf(item)) && seen.add(keyOf(item)));
  };

  async function fetchPage(which: Which, request: PageRequest) {
    const own = ++newest;
    change({ busy: which, failed: null, error: '' });
    try {
      const { items, total, more } = await load(request);
      if (own !== newest) return;
      next = { page: request.page + 1, offset: request.offset + items.length };
      change({
        items: withoutRepeats(which === 'first' ? items : [...state.get().items, ...items]),
        total,
        more: items.length > 0 && (more ?? next.offset < (total ?? 0)),
        busy: null,
      });
    } catch (failure) {
      if (own === newest) change({ busy: null, failed: which, error: failureText(failure, '加载失败') });
    }
  }

  return {
    state,
    refresh: () => fetchPage('first', { page: 1, offset: 0 }),
    async loadMore() {
      const { busy, more } = state.get();
      if (more && !busy) await fetchPage('next', next);
    },
    /** Follows a change that the service has made too: a like, a deletion. */
    update(edit: (items: readonly Item[]) => readonly Item[]) {
      const { items: before, total } = state.get();
      const items = edit(before);
      const added = items.length - before.length;
      next = { ...next, offset: next.offset + added };
      change({ items, total: total === undefined ? total : total + added });
    },
  };
}
