import type { AppPresence, Foreground } from '#/platform/foreground.types';
import { createListeners } from '#/platform/listeners';

const presenceListeners = createListeners<AppPresence>();
let presence: AppPresence = 'active';

/** Unit tests get this in place of `#/platform/foreground`. `setPresence('background')` leaves the app. */
export const foreground: Foreground = { current: () => presence, subscribe: presenceListeners.add };

export function setPresence(next: AppPresence) {
  presence = next;
  presenceListeners.notify(next);
}
