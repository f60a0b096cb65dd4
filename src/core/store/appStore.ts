import { createLocalStore } from './localStore';

/** The app's one store. The first screen waits for its record, so the reading starts before anything else loads. */
export const appStore = createLocalStore();

void appStore.load();
