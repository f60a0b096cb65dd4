/** "active" means that the app is on screen. "inactive" is short, for example while the app switcher is open. */
export type AppPresence = 'active' | 'inactive' | 'background';

export interface Foreground {
  current(): AppPresence;
  /** Calls the listener at every change. Returns a function that unsubscribes. */
  subscribe(listener: (presence: AppPresence) => void): () => void;
}
