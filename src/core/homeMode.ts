import { listeners } from '#/platform/listeners';
import { openTab } from './openTab';

/** The section that the Square tab shows. */
export type HomeMode = 'kb' | 'square' | 'orbisca';

let mode: HomeMode = 'kb';
const told = listeners<HomeMode>();

export const getHomeMode = () => mode;

/** Tells the listeners also when the mode stays the same. */
export function setHomeMode(next: HomeMode) {
  mode = next;
  told.tell(next);
}

/** Returns the way to stop. */
export const subscribeHomeMode = told.add;

export function openOrbisca() {
  setHomeMode('orbisca');
  openTab('/square');
}
