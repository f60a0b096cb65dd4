import { expect, test, vi } from 'vitest';
import { notifications } from './notifications';

const native = vi.hoisted(() => ({
  SchedulableTriggerInputTypes: { DATE: 'date' },
  getAllScheduledNotificationsAsync: vi.fn(),
  scheduleNotificationAsync: vi.fn(async ({ identifier }: { identifier: string }) => {
    if (identifier === 'broken') throw new Error('not scheduled');
  }),
  cancelScheduledNotificationAsync: async () => {},
}));
vi.mock('expo-notifications', () => native);

test('reminders are scheduled again after the user has force-stopped the app', async () => {
  const soon = Date.now() + 60_000;
  const content = { title: '待办 · 12床', body: '复查血钾', data: { path: '/patient/p' } };
  const listed = (identifier: string, value = soon) => ({
    identifier,
    content: { ...content, subtitle: null, badge: null, sound: 'default' },
    trigger: { type: 'date', repeats: false, value, channelId: 'wb-task' },
  });
  native.getAllScheduledNotificationsAsync.mockImplementation(async () => {
    const requests = [listed('past', Date.now() - 1), listed('broken'), listed('done'), listed('kept')];
    await notifications.cancel('done');
    return requests;
  });
  await notifications.restore();
  const trigger = expect.objectContaining({ type: 'date', date: soon, channelId: 'wb-task' });
  expect(native.scheduleNotificationAsync.mock.calls).toEqual([
    [{ identifier: 'broken', content, trigger }],
    [{ identifier: 'kept', content, trigger }],
  ]);
});
