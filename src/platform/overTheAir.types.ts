/** Updates the app's code without a new package. Call the other functions only if `enabled` returns true. */
export interface OverTheAir {
  enabled(): boolean;
  /** Empty if updates are disabled. */
  runtimeVersion(): string;
  isUpdateAvailable(): Promise<boolean>;
  /** Downloads the update. True if it was new. */
  fetch(): Promise<boolean>;
  /** Restarts the app with the downloaded update. */
  reload(): Promise<void>;
  /** Calls the listener when a downloaded update is ready, maybe at once. Returns a function that unsubscribes. */
  onPending(listener: () => void): () => void;
}
