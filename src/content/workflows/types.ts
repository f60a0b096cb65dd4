export const WORKFLOW_LANGUAGES = ['zh', 'en', 'es', 'fr', 'ja', 'ko'] as const;

export type WorkflowLanguage = (typeof WORKFLOW_LANGUAGES)[number];

export type WorkflowStep = {
  /** The step's number, from 1. */
  n: number;
  title: string;
  why: string;
  /** Key of the calculator or guideline that this step of the workflow opens. */
  toolKey: string;
  cta: string;
  /** Short label of the score or guideline behind the step. */
  guideline?: string;
};

export type WorkflowLocale = {
  title: string;
  lead: string;
  guideline: string;
  /** Date of the last content review. */
  reviewed: string;
  steps: readonly WorkflowStep[];
  /** A progress note to copy, with "__" for each missing value. */
  chartTemplate: string;
  disclaimer: string;
};

/** A bedside workflow: the calculators and guidelines for one clinical situation, in a fixed order. */
export type Workflow = {
  key: string;
  sceneKey: string;
  i18n: Readonly<Record<WorkflowLanguage, WorkflowLocale>>;
  relatedPathways?: readonly string[];
};
