import type { SourceRef } from '#/content/pathways/types';

/** The copy of a tool's introduction page on the web site. The English form has no method, interpret or caveats. */
export type LandingText = {
  lead: string;
  use: string;
  formula: string;
  method?: string;
  interpret?: string;
  caveats?: readonly string[];
  keypoints: readonly string[];
  refs: readonly SourceRef[];
};
