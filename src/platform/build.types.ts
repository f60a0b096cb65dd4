/** The installed package. */
export interface Build {
  /** Version name (empty when not reported) and version code (0 when not reported). */
  installed(): { version: string; code: number };
}
