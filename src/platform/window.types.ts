/** What surrounds the screens. Neither call fails. */
export interface AppWindow {
  /** Colour behind all screens, and the scheme that the system's own parts (as message boxes) follow. */
  setBackground(color: string, scheme: 'light' | 'dark'): void;
  /** "dark" text and icons for a light screen, "light" ones for a dark screen. */
  setStatusBar(content: 'light' | 'dark'): void;
}
