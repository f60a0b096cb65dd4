/*
 * Finds a workflow by its key, picks its texts for a language and builds links to its pages.
 * Unknown keys give null or an empty list, and unknown languages fall back to English.
 */
import { recordFinder } from '#/content/topicFiles';
import { sitePath } from '#/core/site/sitePaths';
import { WORKFLOW_FILES } from '#/generated/workflowFiles';
import { WORKFLOW_LANGUAGES, type WorkflowLanguage, type WorkflowLocale } from './types';

export const getWorkflow = recordFinder(WORKFLOW_FILES);

export function workflowLanguage(lang: string): WorkflowLanguage {
  return WORKFLOW_LANGUAGES.find(code => code === lang) ?? 'en';
}

export function getWorkflowI18n(key: string, lang = 'zh'): WorkflowLocale | null {
  return getWorkflow(key)?.i18n[workflowLanguage(lang)] ?? null;
}

/**
 * Reads the Chinese steps only, which works because the tests require the same tools in the same
 * order in each language.
 */
export function workflowToolKeys(key: string): string[] {
  return getWorkflow(key)?.i18n.zh.steps.map(step => step.toolKey) ?? [];
}

export const TOOL_PATH_PREFIX: ReadonlyMap<string, string> = new Map(
  ['zh', 'en', 'es', 'fr', 'ja', 'ko'].map(lang => [lang, sitePath('tool', '', lang)]),
);

/**
 * A language without tool pages gets the English ones: `de` and `qsofa` give `/en/tools/qsofa`.
 */
export function toolHref(lang: string, key: string): string {
  return `${TOOL_PATH_PREFIX.get(lang) ?? TOOL_PATH_PREFIX.get('en')}/${key}`;
}

export function sceneHref(lang: string, key: string): string {
  return sitePath('scene', key, lang);
}
