import { createListeners } from '#/platform/listeners';
import { openTab } from './openTab';

/** The three pages of the tab 广场 (square): the knowledge library, the doctors' posts and the medical news (Orbisca). */
export type HomeMode = 'kb' | 'square' | 'orbisca';

let mode: HomeMode = 'kb';
const modeListeners = createListeners<HomeMode>();

export const getHomeMode = () => mode;

/** Also calls the listeners if the mode stays the same. */
export function setHomeMode(next: HomeMode) {
  mode = next;
  modeListeners.notify(next);
}

/** Returns a function that unsubscribes. */
export const subscribeHomeMode = modeListeners.add;

export function openOrbisca() {
  setHomeMode('orbisca');
  openTab('/square');
}
