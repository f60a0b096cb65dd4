import { WORKFLOW_BLOCKS } from '#/content/workflows/blocks';
import {
  WORKFLOW_LANGUAGES,
  type Workflow,
  type WorkflowLanguage,
  type WorkflowLocale,
} from '#/content/workflows/types';

/** Every workflow key in display order. */
export const WORKFLOW_KEYS: readonly string[] = `
  afib vte_prophylaxis sepsis chest_pain stroke_code pe
  resus_arrest trauma tox icu_scores sedation_delirium heart_failure cv_risk vascular
  sah_aneurysm neurovascular seizure_consciousness neuromuscular cap copd asthma resp_failure
  ugib pancreatitis liver abdomen renal_dosing electrolyte fluid_nutrition glycemic_crisis endocrine
  vte_dx anticoag hematology onco antimicrobial infection_score med_safety labs
  periop peds obgyn rheum general_assess imaging_rads fetal circ_hemo ed_rules gyn_onco`
  .trim()
  .split(/\s+/);

const RECORDS = new Map(WORKFLOW_BLOCKS.flat().map(workflow => [workflow.key, workflow]));

/** The workflow of each key, null while it has none. */
export const WORKFLOWS: ReadonlyMap<string, Workflow | null> = new Map(
  WORKFLOW_KEYS.map(key => [key, RECORDS.get(key) ?? null]),
);

export function getWorkflow(key: string): Workflow | null {
  return WORKFLOWS.get(key) ?? null;
}

export function listWorkflows(): Workflow[] {
  return [...WORKFLOWS.values()].filter(workflow => workflow !== null);
}

/** The language itself where the workflows have it, else English. */
export function workflowLanguage(lang: string): WorkflowLanguage {
  return WORKFLOW_LANGUAGES.find(code => code === lang) ?? 'en';
}

export function getWorkflowI18n(key: string, lang = 'zh'): WorkflowLocale | null {
  return getWorkflow(key)?.i18n[workflowLanguage(lang)] ?? null;
}

export function workflowToolKeys(key: string): string[] {
  return getWorkflow(key)?.i18n.zh.steps.map(step => step.toolKey) ?? [];
}

/** Web-site path of the tool pages by language. */
export const TOOL_PATH_PREFIX: ReadonlyMap<string, string> = new Map([
  ['zh', '/linchuang'],
  ['en', '/en/tools'],
  ['es', '/es/tools'],
  ['fr', '/fr/tools'],
  ['ja', '/ja/tools'],
  ['ko', '/ko/tools'],
]);

export function toolHref(lang: string, key: string): string {
  return `${TOOL_PATH_PREFIX.get(lang) ?? TOOL_PATH_PREFIX.get('en')}/${key}`;
}

export function sceneHref(lang: string, key: string): string {
  return lang === 'zh' ? `/changjing/${key}` : `/${lang}/scenes/${key}`;
}
