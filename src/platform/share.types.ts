export interface Share {
  canShareFiles(): Promise<boolean>;
  /** Resolves when the system returns from the share sheet. */
  file(uri: string, options: { mimeType: string; title: string }): Promise<void>;
  /** True if the text was shared. Rejects if there is no share sheet. An e-mail gets `title` as its subject. */
  text(message: string, title?: string): Promise<boolean>;
}
