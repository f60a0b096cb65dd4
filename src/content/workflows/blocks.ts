import { CARDIOVASCULAR_WORKFLOWS } from '#/content/workflows/cardiovascular';
import { CRITICAL_CARE_WORKFLOWS } from '#/content/workflows/criticalCare';
import { NEUROLOGY_WORKFLOWS } from '#/content/workflows/neurology';
import { RESPIRATORY_WORKFLOWS } from '#/content/workflows/respiratory';
import { THROMBOEMBOLISM_WORKFLOWS } from '#/content/workflows/thromboembolism';
import type { Workflow } from '#/content/workflows/types';

/** The workflows by topic; the registry puts them into display order. */
export const WORKFLOW_BLOCKS: readonly (readonly Workflow[])[] = [
  CARDIOVASCULAR_WORKFLOWS,
  THROMBOEMBOLISM_WORKFLOWS,
  CRITICAL_CARE_WORKFLOWS,
  NEUROLOGY_WORKFLOWS,
  RESPIRATORY_WORKFLOWS,
];
