export interface Clipboard {
  /** The text on the clipboard, empty when there is none. */
  read(): Promise<string>;
  /** Rejects when the text could not be put there. */
  write(text: string): Promise<void>;
}
