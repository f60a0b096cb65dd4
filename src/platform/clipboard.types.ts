export interface Clipboard {
  /** The text on the clipboard, or an empty text. */
  read(): Promise<string>;
  /** Rejects if the clipboard didn't take the text. */
  write(text: string): Promise<void>;
}
