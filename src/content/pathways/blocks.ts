import type { Pathway } from '#/content/pathways/types';

/** The content files in table order; every list of pathways follows it. */
export const PATHWAY_BLOCKS: readonly (readonly Pathway[])[] = [];
