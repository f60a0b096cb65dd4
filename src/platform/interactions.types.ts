export interface Interactions {
  /** Runs the task once animations and touches have ended. Returns a function that cancels the task. */
  after(task: () => void): () => void;
}
