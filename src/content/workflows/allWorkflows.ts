import { recordsInOrder } from '#/content/topicFiles';
import { WORKFLOW_FILES } from '#/generated/workflowFiles';
import type { Workflow } from './types';

/** The keys of all workflows, in the order in which the app lists the workflows. */
export const WORKFLOW_KEYS: readonly string[] = `
  afib vte_prophylaxis sepsis chest_pain stroke_code pe
  resus_arrest trauma tox icu_scores sedation_delirium heart_failure cv_risk vascular
  sah_aneurysm neurovascular seizure_consciousness neuromuscular cap copd asthma resp_failure
  ugib pancreatitis liver abdomen renal_dosing electrolyte fluid_nutrition glycemic_crisis endocrine
  vte_dx anticoag hematology onco antimicrobial infection_score med_safety labs
  periop peds obgyn rheum general_assess imaging_rads fetal circ_hemo ed_rules gyn_onco`
  .trim()
  .split(/\s+/);

/** All workflows by key. Only the build and tests use this, because it loads every workflow. */
export const WORKFLOWS: ReadonlyMap<string, Workflow> = recordsInOrder(WORKFLOW_FILES, WORKFLOW_KEYS);

export function listWorkflows(): Workflow[] {
  return [...WORKFLOWS.values()];
}
