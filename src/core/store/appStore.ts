import { createLocalStore } from './localStore';

/** The app's one store. The first screen waits for its record, so the reading starts before anything is drawn. */
export const appStore = createLocalStore();

void appStore.load();
