/** The system's installer for app packages. */
export interface Installer {
  /** Opens the installer on a downloaded package; rejects when the system refuses or has none. */
  open(packageUri: string): Promise<void>;
}
