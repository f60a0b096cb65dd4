/** The content of a long image: one tall picture of an answer or of a page. */
export interface PosterPayload {
  title?: string;
  /** Who answered and when. */
  source?: string;
  /** The second line of the header. */
  brand?: string;
  /** Where the full content can be read. */
  url?: string;
  blocks?: readonly PosterBlock[];
  /** Says that the content was cut, when it was. */
  more?: string;
}

/** Texts may hold line feeds and inline Markdown. */
export type PosterBlock =
  | { t: 'h'; lv: number; text: string }
  | { t: 'p' | 'quote'; text: string }
  | { t: 'li'; text: string; mark?: string; depth?: number }
  | { t: 'box'; title?: string; text: string }
  | { t: 'table'; rows: string[][]; head: boolean }
  | { t: 'img'; src: string; cap: string }
  | PosterSource
  | { t: 'gap'; h?: number };

/** A numbered source. */
export interface PosterSource {
  t: 'src';
  n: number;
  title: string;
  sub?: string;
}
