/** One choice in a row of chips, segments or tabs. */
export type Option<Key extends string = string> = { key: Key; label: string };
