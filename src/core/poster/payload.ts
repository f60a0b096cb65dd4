/** The content of a tall picture for sharing, which shows a whole answer or page. */
export interface PosterPayload {
  title?: string;
  /** The agent that answered, and the date. */
  source?: string;
  /** The second line of the header. */
  brand?: string;
  /** The address of the full content. */
  url?: string;
  blocks?: readonly PosterBlock[];
  /** The sentence that is shown at the end if the content was too long. */
  more?: string;
}

/** One block of a tall picture for sharing, such as a heading. Its texts may have line breaks and inline Markdown. */
export type PosterBlock =
  | { t: 'h'; lv: number; text: string }
  | { t: 'p' | 'quote'; text: string }
  | { t: 'li'; text: string; mark?: string; depth?: number }
  | { t: 'box'; title?: string; text: string }
  | { t: 'table'; rows: string[][]; head: boolean }
  | { t: 'img'; src: string; cap: string }
  | PosterSource
  | { t: 'gap'; h?: number };

/** A source that the answer cites by its number. */
export interface PosterSource {
  t: 'src';
  n: number;
  title: string;
  sub?: string;
}
