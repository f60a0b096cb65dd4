/*
 * Imitates notifications in the browser: they are kept in a map and never shown. The test handle
 * lists them, taps them and sets the permission. A tap goes to the listeners and into
 * `sessionStorage`, where `lastTap` finds it even after a reload, while the map and the permission
 * start afresh.
 */
import { createListeners } from './listeners';
import type { NotificationContent, Notifications, NotificationTap } from './notifications.types';
import { addToTestHandle } from './testHandle.web';

/** Where the browser stores the last tap on a notification, so that the app still knows the tap after a reload. */
const LAST_TAP_KEY = 'platform.lastTap';

const tapListeners = createListeners<NotificationTap>();
const posted = new Map<string, NotificationContent & { at?: number }>();
let permission = { granted: false, canAsk: true };

async function post(notification: NotificationContent, at?: number): Promise<string> {
  const id = crypto.randomUUID();
  posted.set(id, { ...notification, at });
  return id;
}

addToTestHandle({
  notifications: () => [...posted].map(([id, notification]) => ({ ...notification, id })),
  tapNotification(id) {
    const notification = posted.get(id);
    if (!notification) throw new Error(`no notification ${id}`);
    // A tapped notification is gone, so a second tap with the same id throws.
    posted.delete(id);
    const tap = { id, data: notification.data };
    // Stored before the listeners run, so that a listener calling `lastTap` gets this tap.
    sessionStorage.setItem(LAST_TAP_KEY, JSON.stringify(tap));
    tapListeners.notify(tap);
  },
  setNotificationPermission(next) {
    permission = next;
  },
});

export const notifications: Notifications = {
  showWhileActive() {},
  async setChannel() {},
  permission: async () => permission,
  async requestPermission() {
    // Once `canAsk` is false, asking changes nothing.
    if (permission.canAsk) permission = { granted: true, canAsk: true };
    return permission;
  },
  show: notification => post(notification),
  schedule: post,
  async cancel(id) {
    posted.delete(id);
  },
  async restore() {},
  lastTap: async () => JSON.parse(sessionStorage.getItem(LAST_TAP_KEY) ?? 'null') as NotificationTap | null,
  onTap: tapListeners.add,
};
