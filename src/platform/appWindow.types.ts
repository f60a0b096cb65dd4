/** What surrounds the screens. Neither call fails. */
export interface AppWindow {
  /** Colour behind all screens, and the scheme that the browser's own controls and the message boxes there follow. */
  setBackground(color: string, scheme: 'light' | 'dark'): void;
  /** "dark" text and icons for a light screen, "light" ones for a dark screen. */
  setStatusBar(content: 'light' | 'dark'): void;
}
