import type { AppPresence, Foreground } from '#/platform/foreground.types';
import { listeners } from '#/platform/listeners';

const presenceListeners = listeners<AppPresence>();
let presence: AppPresence = 'active';

/** Unit tests get this in place of `#/platform/foreground`. `setPresence('background')` leaves the app. */
export const foreground: Foreground = { current: () => presence, subscribe: presenceListeners.add };

export function setPresence(next: AppPresence) {
  presence = next;
  presenceListeners.tell(next);
}
