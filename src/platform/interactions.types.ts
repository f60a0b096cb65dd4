export interface Interactions {
  /** Runs the task once running animations and touches have ended; returns the way to cancel it. */
  after(task: () => void): () => void;
}
