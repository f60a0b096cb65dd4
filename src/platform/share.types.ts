/** The system's share sheet. */
export interface Share {
  canShareFiles(): Promise<boolean>;
  /** Resolves when the sheet has returned. */
  file(uri: string, options: { mimeType: string; title: string }): Promise<void>;
  /**
   * True when the text was passed on, false when the user closed the sheet; rejects when there is no sheet. The sheet
   * shows the `title`, and a mail takes it for its subject.
   */
  text(message: string, title?: string): Promise<boolean>;
}
