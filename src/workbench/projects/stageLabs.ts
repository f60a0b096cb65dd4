import { labsByKeys, labsForDirections } from '#/content/labs/labsLookup';
import type { LabsTool } from '#/content/labs/registry';
import type { ResearchProject } from './project';

const STAGE_LABS: Readonly<Record<number, readonly string[]>> = {
  1: ['samplesize', 'ssadvanced', 'pmss', 'advisor'],
  3: ['table1', 'normality', 'refinterval'],
  4: ['autostat', 'regression', 'survival', 'cox', 'roc', 'propensity'],
  5: ['chart', 'table1', 'effectsize'],
};

/** Returns the research tools for the project's present stage, then those for its research direction. */
export const projectLabs = ({ stage, sub }: ResearchProject): LabsTool[] =>
  [...new Set([...labsByKeys(STAGE_LABS[stage] ?? []), ...labsForDirections([sub])])].slice(0, 8);
