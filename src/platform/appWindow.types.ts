/** The colours of the window behind the app's screens, and of the system's bars. None of the functions fails. */
export interface AppWindow {
  /** Sets light or dark for what the system draws itself, for example message boxes. */
  setScheme(scheme: 'system' | 'light' | 'dark'): void;
  /** Sets the colour behind all screens. */
  setBackground(color: string): void;
  /** Sets the colour of text and icons in the system's bars: "dark" suits a light screen, "light" a dark one. */
  setBars(content: 'light' | 'dark'): void;
}
