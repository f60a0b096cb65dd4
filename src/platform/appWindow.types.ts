/** The colours around the app's screens. None of the calls fails. */
export interface AppWindow {
  /** Sets light or dark for what the system draws itself, for example message boxes. */
  setScheme(scheme: 'system' | 'light' | 'dark'): void;
  /** Sets the colour behind all screens. */
  setBackground(color: string): void;
  /** Sets the colour of text and icons in the system's bars: "dark" suits a light screen, "light" a dark one. */
  setBars(content: 'light' | 'dark'): void;
}
