import type { NotificationTap } from '#/platform/notifications.types';
import { storage } from '#/platform/storage';

const TAP_KEY = 'qv.notices.tap.v1';

let latestTapId = '';

/**
 * True if the app has not handled this tap on a notification yet. The system reports an old tap again at later starts,
 * and reports a tap that starts the app twice.
 */
export async function isNewTap({ id }: NotificationTap): Promise<boolean> {
  if (id === latestTapId) return false;
  latestTapId = id;
  if ((await storage.get(TAP_KEY).catch(() => null)) === id) return false;
  await storage.set(TAP_KEY, id).catch(() => {});
  return true;
}
