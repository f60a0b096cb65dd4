import { PATHWAY_BLOCKS } from '#/content/pathways/blocks';
import { PATHWAY_ORDER } from '#/content/pathways/pathwayOrder';
import type { Pathway, PathwayNode } from '#/content/pathways/types';

export type PathwaySummary = Pick<Pathway, 'key' | 'title' | 'specialty' | 'summary' | 'updated'>;

const TREES = new Map(PATHWAY_BLOCKS.flat().map(pathway => [pathway.key, pathway]));

export const PATHWAYS: ReadonlyMap<string, Pathway> = new Map(
  PATHWAY_ORDER.flatMap(key => {
    const pathway = TREES.get(key);
    return pathway ? [[key, pathway]] : [];
  }),
);

export function listPathways(): PathwaySummary[] {
  return [...PATHWAYS.values()].map(({ key, title, specialty, summary, updated }) => ({
    key,
    title,
    specialty,
    summary,
    updated,
  }));
}

export function getPathway(key: string): Pathway | null {
  return PATHWAYS.get(key) ?? null;
}

export function pathwayNodeList(pathway: Pathway | null): ({ id: string } & PathwayNode)[] {
  return Object.entries(pathway?.nodes ?? {}).map(([id, node]) => ({ id, ...node }));
}
