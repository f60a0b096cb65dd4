/*
 * Derives the presence from the page's visibility, and notifies listeners only when it changes.
 * The test handle uses the same `update`, and can also set "inactive", which visibility never
 * gives. The next visibility change replaces such a value.
 */
import type { AppPresence, Foreground } from './foreground.types';
import { createListeners } from './listeners';
import { addToTestHandle } from './testHandle.web';

const presenceListeners = createListeners<AppPresence>();
const presenceOfPage = (): AppPresence => (document.visibilityState === 'visible' ? 'active' : 'background');
let presence = presenceOfPage();

function update(next: AppPresence) {
  if (next === presence) return;
  presence = next;
  presenceListeners.notify(next);
}

document.addEventListener('visibilitychange', () => update(presenceOfPage()));
addToTestHandle({ setPresence: update });

export const foreground: Foreground = { current: () => presence, subscribe: presenceListeners.add };
