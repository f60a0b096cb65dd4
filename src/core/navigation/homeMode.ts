import { listeners } from '#/platform/listeners';
import { openTab } from './openTab';

/** The section that the Square tab shows. */
export type HomeMode = 'kb' | 'square' | 'orbisca';

let mode: HomeMode = 'kb';
const followers = listeners<HomeMode>();

export const getHomeMode = () => mode;

/** Tells the listeners also when the mode stays the same. */
export function setHomeMode(next: HomeMode) {
  mode = next;
  followers.tell(next);
}

/** Returns the way to stop. */
export const subscribeHomeMode = followers.add;

export function openOrbisca() {
  setHomeMode('orbisca');
  openTab('/square');
}
