export interface Keyboard {
  /** Calls the listener when the keyboard opens, closes or changes its height. Returns a function that unsubscribes. */
  subscribe(listener: (state: KeyboardState) => void): () => void;
  /** The latest state. It stays the same object until something changes. */
  current(): KeyboardState;
  dismiss(): void;
  focusedInput(): MeasurableView | null;
  /** A view's position and size in the window, or null if it can't be measured. */
  frameOf(view: MeasurableView): Promise<Frame | null>;
}

export interface KeyboardState {
  shown: boolean;
  /**
   * How much of the window the keyboard covers, in layout points, without the safe area at the bottom. It is 0 if the
   * system makes the window smaller instead, because then no screen needs to make room for the keyboard.
   */
  height: number;
}

/** The value of a `ref` to any view, text input or scroll view. */
export interface MeasurableView {
  measureInWindow(callback: (x: number, y: number, width: number, height: number) => void): void;
}

export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}
