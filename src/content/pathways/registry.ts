/*
 * Finds a pathway by key and turns its node record into a list that carries the ids.
 */
import { recordFinder } from '#/content/topicFiles';
import { PATHWAY_FILES } from '#/generated/pathwayFiles';
import type { Pathway, PathwayNode } from './types';

/**
 * An unknown key gives null, which pathwayNodeList accepts directly.
 */
export const getPathway = recordFinder(PATHWAY_FILES);

/**
 * A null pathway becomes an empty record and so gives []. Nodes come in the order they are
 * written, which need not be the order a reader walks them.
 */
export function pathwayNodeList(pathway: Pathway | null): ({ id: string } & PathwayNode)[] {
  return Object.entries(pathway?.nodes ?? {}).map(([id, node]) => ({ id, ...node }));
}
