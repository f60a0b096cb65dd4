/** Work that the system runs from time to time, also while the app is closed. */
export interface BackgroundTask {
  /** Call this while the module loads, because the system may start the app only for this task. */
  define(name: string, run: () => Promise<void>): void;
  /** Asks the system to run the task of this name, at most once in `minimumMinutes`. Does nothing if it can't. */
  register(name: string, minimumMinutes: number): Promise<void>;
}
