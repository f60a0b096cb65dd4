/** Updates of the app's logic without a new package. Where the service is disabled, nothing else may be called. */
export interface OverTheAir {
  enabled(): boolean;
  /** Empty when the service is disabled. */
  runtimeVersion(): string;
  /** Whether an update is available. */
  check(): Promise<boolean>;
  /** Fetches it; true when it was new. */
  fetch(): Promise<boolean>;
  /** Restarts the app on the fetched update. */
  reload(): Promise<void>;
  /** Calls back once an update has been fetched and waits, at once if one waits already; returns the way to stop. */
  onPending(listener: () => void): () => void;
}
