export type ScreenCode = {
  /** Loads the code of every screen, so that each one opens without delay. Never fails. */
  preload: () => Promise<void>;
};
