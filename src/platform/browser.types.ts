/** The system's browser (or the app that handles the address). */
export interface Browser {
  /** Rejects when nothing opens the address. */
  open(url: string): Promise<void>;
}
