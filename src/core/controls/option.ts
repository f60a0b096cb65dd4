/** One of the things to choose among in chips, segments or tabs. */
export type Option<Key extends string = string> = { key: Key; label: string };
