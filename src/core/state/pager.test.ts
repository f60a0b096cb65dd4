/*
 * Drives the pager with a source whose requests stay open until a test answers or fails them, so
 * replies can overlap or come late. The tests then compare the pager's state, and in places the
 * requested pages and offsets, with what these replies should lead to.
 */
import { expect, test } from 'vitest';
import { createPager, type PageReply, type PageRequest } from './pager';

/** A pager whose requests wait until the test answers them. */
function setUp() {
  const asked: (PageRequest & { answer: (reply: PageReply<number>) => void; fail: (error: Error) => void })[] = [];
  const pager = createPager<number>({
    keyOf: item => item,
    load: request => new Promise((answer, fail) => asked.push({ ...request, answer, fail })),
  });
  // The call in `run` has already added its request to `asked`, because arguments are evaluated
  // first and the pager calls `load` before it waits for anything.
  const settle = (run: Promise<void>, reply: PageReply<number> | Error) => {
    if (reply instanceof Error) asked.at(-1)?.fail(reply);
    else asked.at(-1)?.answer(reply);
    return run;
  };
  return { ...pager, asked, settle };
}

test('after a refresh, a list loads each further page once and shows no item twice', async () => {
  const { state, refresh, loadMore, asked, settle } = setUp();
  await settle(refresh(), { items: [1, 2], total: 9 });
  await settle(refresh(), { items: [1, 2], total: 9 });
  const second = loadMore();
  void loadMore();
  // The offset counts received items, not shown ones: 2 + 2 gives 4, although the repeated 2
  // leaves only three in the list.
  await settle(second, { items: [2, 3], total: 9 });
  await settle(loadMore(), { items: [], total: 9 });
  await loadMore();
  expect(asked.map(({ page, offset }) => `${page}@${offset}`)).toEqual(['1@0', '1@0', '2@2', '3@4']);
  expect(state.get()).toMatchObject({ items: [1, 2, 3], more: false, busy: null });
});

test('a list ignores the late reply to an older request', async () => {
  const { state, refresh, loadMore, asked, settle } = setUp();
  await settle(refresh(), { items: [1], more: true });
  const overtaken = [loadMore(), refresh()];
  await settle(refresh(), { items: [7], more: false });
  // These replies belong to fetches 2 and 3, but the newest is 4, so neither the data nor the
  // error may reach the state.
  asked[1]?.answer({ items: [2], more: true });
  asked[2]?.fail(new Error('late'));
  await Promise.all(overtaken);
  expect(state.get()).toMatchObject({ items: [7], more: false, failed: null });
});

test('a list keeps its items if loading more of them fails', async () => {
  const { state, refresh, loadMore, update, asked, settle } = setUp();
  await settle(refresh(), { items: [1, 2, 3], total: 5 });
  await settle(refresh(), new Error('断网'));
  expect(state.get()).toMatchObject({ items: [1, 2, 3], failed: 'first', error: '断网' });
  await settle(loadMore(), new Error(''));
  expect(state.get()).toMatchObject({ failed: 'next', error: '加载失败', more: true });
  // Removing one item moves the next offset from 3 to 2 and the total from 5 to 4. Two more items
  // then reach offset 4, which ends the list.
  update(items => items.slice(1));
  await settle(loadMore(), { items: [4, 5], total: 4 });
  expect(asked.at(-1)).toMatchObject({ page: 2, offset: 2 });
  expect(state.get()).toMatchObject({ items: [2, 3, 4, 5], more: false, failed: null });
});
