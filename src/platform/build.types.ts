/** The version of the app that is installed. */
export interface Build {
  /** The version name and the version code. If the system doesn't report them, they are empty and 0. */
  installed(): { version: string; code: number };
}
