import type { AppPresence, Foreground } from '#/platform/foreground.types';
import { listeners } from '#/platform/listeners';

const changed = listeners<AppPresence>();
let presence: AppPresence = 'active';

/** What unit tests get for `#/platform/foreground`: `setPresence('background')` leaves the app. */
export const foreground: Foreground = { current: () => presence, subscribe: changed.add };

export function setPresence(next: AppPresence) {
  presence = next;
  changed.tell(next);
}
