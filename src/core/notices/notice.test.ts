/*
 * Tests the pure functions behind the notices: merging an answer into the stored list, reading
 * untrusted JSON, choosing notifications and formatting dates. No storage or network is involved,
 * so each test passes plain objects in and compares the result.
 */
import { expect, test } from 'vitest';
import { mergeNotices, NO_NOTICES, noticeNotifications, noticeTime, readNoticeAnswer } from './notice';

const notice = (id: number, more = {}) => ({ id, title: `第${id}条`, ...more });
const noticesUpTo = (count: number) => Array.from({ length: count }, (_, index) => notice(index + 1));

test('the phone keeps the newest 60 notices, the newest first', () => {
  const { state, fresh } = mergeNotices(NO_NOTICES, { latestId: 58, items: noticesUpTo(58) });
  expect(fresh).toHaveLength(58);
  // Notice 57 is not above the stored latestId 58, so only 61, 60 and 59 are new. With the 58
  // stored ones that makes 61, and the cut to 60 drops notice 1. The answer's latestId of 0 cannot
  // lower the stored one.
  const later = mergeNotices(state, { latestId: 0, items: [notice(57), notice(61), notice(60), notice(59)] });
  expect(later.fresh.map(({ id }) => id)).toEqual([61, 60, 59]);
  expect(later.state).toMatchObject({ latestId: 61, readId: 0, synced: true });
  expect(later.state.items.map(({ id }) => id)).toEqual(Array.from({ length: 60 }, (_, index) => 61 - index));
  // The very same object must come back, because the store's sync compares by identity to see that
  // nothing has changed.
  expect(mergeNotices(later.state, { latestId: 61, items: [notice(61)] }).state).toBe(later.state);
});

test('a notice that cannot be read is skipped, and the others are still loaded', () => {
  expect(readNoticeAnswer({ items: [null, notice(3), { title: '无号' }] }, 7)).toEqual({
    latestId: 7,
    items: [notice(3)],
  });
  expect(readNoticeAnswer(null, 7)).toEqual({ latestId: 7, items: [] });
});

test('up to three new notices get a notification each, and four or more share one', () => {
  expect(
    noticeNotifications([notice(3, { body: '正文', path: '/case/7' }), notice(2, { agentName: '心内科' })]),
  ).toEqual([
    { channel: 'kb-push', title: '第3条', body: '正文', data: { path: '/case/7', title: '第3条' } },
    { channel: 'kb-push', title: '第2条', body: '心内科智能体 · 知识推送', data: { path: '/notices', title: '第2条' } },
  ]);
  const title = 'Nornwick · 4 条新推送';
  // Reversed to pass the newest first, since the shared notification names the first three titles
  // it gets.
  expect(noticeNotifications(noticesUpTo(4).reverse())).toEqual([
    { channel: 'kb-push', title, body: '第4条；第3条；第2条', data: { path: '/notices', title } },
  ]);
});

test('a notice without a valid date shows no date', () => {
  expect(noticeTime(new Date(2026, 6, 3, 9, 5).getTime())).toBe('7月3日 09:05');
  expect([undefined, '昨天'].map(noticeTime)).toEqual(['', '']);
});
