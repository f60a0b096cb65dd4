import type { NotificationTap } from '#/platform/notifications.types';
import { storage } from '#/platform/storage';

const TAP_KEY = 'qv.notices.tap.v1';

let latest = '';

/**
 * Whether the tap is to be followed. The system reports a tap again at later starts, and one that arrives while
 * the app starts twice at once.
 */
export async function isNewTap({ id }: NotificationTap): Promise<boolean> {
  if (id === latest) return false;
  latest = id;
  if ((await storage.get(TAP_KEY).catch(() => null)) === id) return false;
  await storage.set(TAP_KEY, id).catch(() => {});
  return true;
}
