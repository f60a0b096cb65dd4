import type { AppPresence, Foreground } from './foreground.types';
import { listeners } from './listeners';
import { addToTestHandle } from './testHandle.web';

const presenceListeners = listeners<AppPresence>();
const presenceOfPage = (): AppPresence => (document.visibilityState === 'visible' ? 'active' : 'background');
let presence = presenceOfPage();

function update(next: AppPresence) {
  if (next === presence) return;
  presence = next;
  presenceListeners.tell(next);
}

document.addEventListener('visibilitychange', () => update(presenceOfPage()));
addToTestHandle({ setPresence: update });

export const foreground: Foreground = { current: () => presence, subscribe: presenceListeners.add };
