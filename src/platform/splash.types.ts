/** The system's splash screen. Neither call fails. */
export interface Splash {
  /** Keeps the splash screen until `hide` is called. Call this while the first module loads. */
  keep(): void;
  hide(): void;
}
