/** The system's installer for app packages. */
export interface Installer {
  /** Opens a downloaded package in the installer. Rejects if the system has no installer or refuses. */
  open(packageUri: string): Promise<void>;
}
