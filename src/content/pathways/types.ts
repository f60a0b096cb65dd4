export type PathwayLevel = 'red' | 'amber' | 'green';

export type PathwayOption = { label: string; to: string };

/** `note` and `rec` may mark words as **bold**. */
export type PathwayQuestion = {
  title: string;
  q: string;
  note?: string;
  options: readonly PathwayOption[];
  end?: undefined;
};

export type PathwayConclusion = { title: string; end: true; level: PathwayLevel; rec: string; note?: string };

export type PathwayNode = PathwayQuestion | PathwayConclusion;

export type SourceRef = { cite: string; url?: string };

/** Questions that lead from `start` to a conclusion. */
export type Pathway = {
  key: string;
  title: string;
  /** One to four departments, separated by " / ". Lists show the pathway under the first one. */
  specialty: string;
  summary: string;
  /** The guidelines that the pathway follows, with their years: "2023 ESC ACS". This is not a date. */
  updated: string;
  refs: readonly SourceRef[];
  start: string;
  nodes: Readonly<Record<string, PathwayNode>>;
  evidenceClass?: 'teaching';
};

/** A short description of a pathway, for lists. */
export type PathwaySummary = Pick<Pathway, 'key' | 'title' | 'specialty' | 'summary' | 'updated'>;
