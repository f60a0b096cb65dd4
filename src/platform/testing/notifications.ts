import { createListeners } from '#/platform/listeners';
import type { NotificationContent, Notifications, NotificationTap } from '#/platform/notifications.types';

/**
 * The notifications in memory that unit tests get in place of `#/platform/notifications`:
 *
 *     import { tray } from './notifications';
 *     beforeEach(() => tray.reset());
 *     tray.permission = { granted: false, canAsk: true };   // the app gets the permission when it asks
 *     expect([...tray.posted.values()]).toEqual([…]);       // those shown, and those scheduled for a time `at`
 *     tray.tap(id);
 */
export const tray = {
  posted: new Map<string, NotificationContent & { at?: number }>(),
  permission: { granted: true, canAsk: true },
  lastTap: null as NotificationTap | null,
  tap(id: string) {
    tray.lastTap = { id, data: tray.posted.get(id)?.data ?? {} };
    tapListeners.notify(tray.lastTap);
  },
  reset() {
    tray.posted.clear();
    tray.permission = { granted: true, canAsk: true };
    tray.lastTap = null;
  },
};

const tapListeners = createListeners<NotificationTap>();
let count = 0;

async function post(notification: NotificationContent, at?: number): Promise<string> {
  const id = `notification ${++count}`;
  tray.posted.set(id, at === undefined ? notification : { ...notification, at });
  return id;
}

export const notifications: Notifications = {
  showWhileActive() {},
  async setChannel() {},
  permission: async () => tray.permission,
  async requestPermission() {
    if (tray.permission.canAsk) tray.permission = { granted: true, canAsk: true };
    return tray.permission;
  },
  show: notification => post(notification),
  schedule: post,
  async cancel(id) {
    tray.posted.delete(id);
  },
  async restore() {},
  lastTap: async () => tray.lastTap,
  onTap: tapListeners.add,
};
