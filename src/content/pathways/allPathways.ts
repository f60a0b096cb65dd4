import { recordsInOrder } from '#/content/topicFiles';
import { PATHWAY_FILES } from '#/generated/pathwayFiles';
import { PATHWAY_ORDER } from './pathwayOrder';
import type { Pathway, PathwaySummary } from './types';

/** Every tree by key, in table order. It runs every file of trees: for the build and tests, not for screens. */
export const PATHWAYS: ReadonlyMap<string, Pathway> = recordsInOrder(PATHWAY_FILES, PATHWAY_ORDER);

export function listPathways(): PathwaySummary[] {
  return [...PATHWAYS.values()].map(({ key, title, specialty, summary, updated }) => ({
    key,
    title,
    specialty,
    summary,
    updated,
  }));
}
