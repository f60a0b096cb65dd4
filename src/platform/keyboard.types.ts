/** The on-screen keyboard and the field that has the focus. */
export interface Keyboard {
  /** Calls back when the keyboard has been shown, has changed its height or has been hidden. Returns the way to stop. */
  subscribe(listener: (state: KeyboardState) => void): () => void;
  /** The latest state; the same object until it changes. */
  current(): KeyboardState;
  dismiss(): void;
  /** The text input that has the focus, or null. */
  focusedInput(): MeasurableView | null;
  /** A view's frame in window coordinates, or null when it cannot be measured. */
  frameOf(view: MeasurableView): Promise<Frame | null>;
}

export interface KeyboardState {
  shown: boolean;
  /**
   * What the keyboard still covers of the window, in layout points, above the bottom safe-area inset. Where the
   * system itself shrinks the window for the keyboard this is 0, so that padding by it never counts twice.
   */
  height: number;
}

/** What the `ref` of any view, text input or scroll view holds. */
export interface MeasurableView {
  measureInWindow(callback: (x: number, y: number, width: number, height: number) => void): void;
}

export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}
