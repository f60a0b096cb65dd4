import type { Workflow } from '#/content/workflows/types';

/** The workflows by topic; the registry puts them into display order. */
export const WORKFLOW_BLOCKS: readonly (readonly Workflow[])[] = [];
