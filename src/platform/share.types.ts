/** The system's share sheet. */
export interface Share {
  canShareFiles(): Promise<boolean>;
  /** Resolves when the system returns from the share sheet. */
  file(uri: string, options: { mimeType: string; title: string }): Promise<void>;
  /**
   * True if the text was shared, false if the user closed the sheet. Rejects if there is no share sheet. The sheet
   * shows `title`, and an e-mail gets it as its subject.
   */
  text(message: string, title?: string): Promise<boolean>;
}
