import { openTab } from './openTab';

/** The section that the Square tab shows. */
export type HomeMode = 'kb' | 'square' | 'orbisca';

let mode: HomeMode = 'kb';
const listeners = new Set<(mode: HomeMode) => void>();

export const getHomeMode = () => mode;

export function setHomeMode(next: HomeMode) {
  mode = next;
  for (const listener of [...listeners]) listener(next);
}

/** Returns the way to stop. */
export function subscribeHomeMode(listener: (mode: HomeMode) => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export function openOrbisca() {
  setHomeMode('orbisca');
  openTab('/square');
}
