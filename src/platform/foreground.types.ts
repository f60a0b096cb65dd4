/** "active" means that the app is on screen. "inactive" is short, for example while the app switcher is open. */
export type AppPresence = 'active' | 'inactive' | 'background';

export interface Foreground {
  current(): AppPresence;
  subscribe(listener: (presence: AppPresence) => void): () => void;
}
