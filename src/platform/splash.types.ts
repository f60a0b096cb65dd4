/** The system's splash screen. Neither call fails. */
export interface Splash {
  /** Keeps it up until `hide`; called when the first module loads. */
  keep(): void;
  hide(): void;
}
