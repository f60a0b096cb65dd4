export interface Build {
  /** The version's name and number, or an empty text and 0 if the system doesn't report them. */
  installedVersion(): { version: string; code: number };
}
