import { foreground } from '#/platform/foreground';
import { notifications } from '#/platform/notifications';
import type { NotificationChannel } from '#/platform/notifications.types';

/** A reminder to schedule. `path` is the screen that opens when the doctor taps the notification. */
export type ReminderRequest = { due?: number; title: string; body: string; path: string };

const CHANNEL: NotificationChannel = {
  id: 'wb-task',
  name: '工作台待办',
  description: '在管患者待办、病例随访与课题节点提醒',
  importance: 'high',
};

const SHORTEST_NOTICE_MS = 15_000;

/** Schedules a notification and returns its id. Undefined if the time is too near or the phone refuses. */
export async function scheduleReminder({ due, title, body, path }: ReminderRequest): Promise<string | undefined> {
  if (due === undefined || due <= Date.now() + SHORTEST_NOTICE_MS) return undefined;
  try {
    let { granted } = await notifications.permission();
    if (!granted && foreground.current() === 'active') ({ granted } = await notifications.requestPermission());
    if (!granted) return undefined;
    await notifications.setChannel(CHANNEL).catch(() => {});
    return await notifications.schedule({ channel: CHANNEL.id, title, body, data: { path } }, due);
  } catch {
    return undefined;
  }
}

export function dropReminder(id: string | undefined): void {
  if (id) notifications.cancel(id).catch(() => {});
}
