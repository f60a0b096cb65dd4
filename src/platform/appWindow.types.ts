/** What surrounds the screens. None of the calls fails. */
export interface AppWindow {
  /** The chosen scheme for what the system draws itself: message boxes, the browser's own controls. */
  setScheme(scheme: 'system' | 'light' | 'dark'): void;
  /** Colour behind all screens. */
  setBackground(color: string): void;
  /** "dark" text and icons in the system's bars for a light screen, "light" ones for a dark screen. */
  setBars(content: 'light' | 'dark'): void;
}
