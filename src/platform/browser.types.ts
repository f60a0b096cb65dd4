/** The system's browser, or another app that opens such addresses. */
export interface Browser {
  /** Rejects if no app can open the address. */
  open(url: string): Promise<void>;
}
