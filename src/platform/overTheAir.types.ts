/** Updates of the app's code without a new package. If `enabled` returns false, call nothing else. */
export interface OverTheAir {
  enabled(): boolean;
  /** Empty if updates are disabled. */
  runtimeVersion(): string;
  /** True if the server has an update. */
  check(): Promise<boolean>;
  /** Downloads the update. True if it was new. */
  fetch(): Promise<boolean>;
  /** Restarts the app with the downloaded update. */
  reload(): Promise<void>;
  /** Calls the listener when a downloaded update is ready, or at once if one is. Returns a function that unsubscribes. */
  onPending(listener: () => void): () => void;
}
