/*
 * Checks which requests reach the system's scheduler, with `expo-notifications` replaced by a
 * fake. The fake's calls are cleared before each test, but the ids that `notifications` remembers
 * as cancelled last for the whole file. `restore` starts its requests without waiting for their
 * results, so the tests look at the calls and not at what they return.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { notifications } from './notifications';

const native = vi.hoisted(() => ({
  SchedulableTriggerInputTypes: { DATE: 'date' },
  getAllScheduledNotificationsAsync: vi.fn(),
  scheduleNotificationAsync: vi.fn(async ({ identifier }: { identifier: string }) => {
    // `restore` must swallow this rejection and go on to the next request.
    if (identifier === 'broken') throw new Error('not scheduled');
  }),
  cancelScheduledNotificationAsync: async () => {},
}));
vi.mock('expo-notifications', () => native);
beforeEach(() => void native.scheduleNotificationAsync.mockClear());

const HOUR = 60 * 60_000;

// Exactly 24 hours still counts as within the day. One millisecond more doesn't.
test.each([
  ['in 24 hours', 24 * HOUR, 'alarmClock'],
  ['later', 24 * HOUR + 1, 'bestEffort'],
])(
  'a reminder rings like an alarm clock only if it is due within 24 hours, also when it is scheduled again: %s',
  async (_, delay, delivery) => {
    // Only `Date` is faked. It stands still, so the delay is the same to the millisecond in
    // `schedule` and `restore`.
    vi.useFakeTimers({ toFake: ['Date'] });
    const at = Date.now() + delay;
    await notifications.schedule({ channel: 'wb-task', title: '待办', body: '复查血钾', data: {} }, at);
    // The listed request says `bestEffort` in both cases, so the first case passes only if
    // `restore` works out the delivery anew from the time.
    const trigger = { type: 'date', value: at, channelId: 'wb-task', delivery: 'bestEffort' };
    native.getAllScheduledNotificationsAsync.mockResolvedValue([{ identifier: 'a', content: {}, trigger }]);
    await notifications.restore();
    vi.useRealTimers();
    const scheduled = { trigger: { type: 'date', date: at, channelId: 'wb-task', delivery } };
    expect(native.scheduleNotificationAsync.mock.calls).toMatchObject([[scheduled], [scheduled]]);
  },
);

test('reminders are scheduled again after the user has force-stopped the app', async () => {
  const soon = Date.now() + 60_000;
  const content = { title: '待办 · 12床', body: '复查血钾', data: { path: '/patient/p' } };
  const listed = (identifier: string, value = soon) => ({
    identifier,
    content: { ...content, subtitle: null, badge: null, sound: 'default' },
    trigger: { type: 'date', repeats: false, value, channelId: 'wb-task' },
  });
  // Cancels "done" while the list is loading, so the returned list still contains it. `restore`
  // has to leave it out by its id.
  native.getAllScheduledNotificationsAsync.mockImplementation(async () => {
    const requests = [listed('past', Date.now() - 1), listed('broken'), listed('done'), listed('kept')];
    await notifications.cancel('done');
    return requests;
  });
  await notifications.restore();
  const trigger = expect.objectContaining({ type: 'date', date: soon, channelId: 'wb-task' });
  // "past" is missing because its time is over. `subtitle`, `badge` and `sound` are missing
  // because only title, body and data are passed on.
  expect(native.scheduleNotificationAsync.mock.calls).toEqual([
    [{ identifier: 'broken', content, trigger }],
    [{ identifier: 'kept', content, trigger }],
  ]);
});
