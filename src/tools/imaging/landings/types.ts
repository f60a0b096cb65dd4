import type { SourceRef } from '#/content/pathways/types';

/** The texts of a tool's page on the website. English pages have no `method`, `interpret` or `caveats`. */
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
