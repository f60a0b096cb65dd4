/** Work that the system runs now and then, also while the app is not on screen. */
export interface BackgroundTask {
  /** Must run when its module loads, since the system may start the app for the task alone. A rejection reports failure. */
  define(name: string, run: () => Promise<void>): void;
  /** Asks for the defined task to run at most every so many minutes. Does nothing when registered or not available. */
  register(name: string, minimumMinutes: number): Promise<void>;
}
