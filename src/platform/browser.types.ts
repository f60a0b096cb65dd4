/** Opens web addresses outside this app: in the browser, or in another app that handles them. */
export interface Browser {
  /** Rejects if no app can open the address. */
  open(url: string): Promise<void>;
}
