import type { AppPresence, Foreground } from './foreground.types';
import { listeners } from './listeners';
import { addToTestHandle } from './testHandle.web';

const changed = listeners<AppPresence>();
const visible = (): AppPresence => (document.visibilityState === 'visible' ? 'active' : 'background');
let presence = visible();

function update(next: AppPresence) {
  if (next === presence) return;
  presence = next;
  changed.tell(next);
}

document.addEventListener('visibilitychange', () => update(visible()));
addToTestHandle({ setPresence: update });

export const foreground: Foreground = { current: () => presence, subscribe: changed.add };
