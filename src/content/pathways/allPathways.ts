import { recordsInOrder } from '#/content/topicFiles';
import { PATHWAY_FILES } from '#/generated/pathwayFiles';
import { PATHWAY_ORDER } from './pathwayOrder';
import type { Pathway, PathwaySummary } from './types';

/**
 * All pathways by key, in the order of the lists. Only the build and tests use this, because it loads every pathway.
 */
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
