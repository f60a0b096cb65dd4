export type ScreenCode = {
  /** Brings in the code of every screen, so that each opens at once. Never fails. */
  preload: () => Promise<void>;
};
