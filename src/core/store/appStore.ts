import { createLocalStore } from './localStore';

/** The app's only store. It is loaded as early as possible, because the first screen waits for it. */
export const appStore = createLocalStore();

void appStore.load();
