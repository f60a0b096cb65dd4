/** Whether the app is on screen. "inactive" is a passing state, as while the app switcher shows. */
export type AppPresence = 'active' | 'inactive' | 'background';

export interface Foreground {
  current(): AppPresence;
  /** Calls back on every change; returns the way to stop. */
  subscribe(listener: (presence: AppPresence) => void): () => void;
}
