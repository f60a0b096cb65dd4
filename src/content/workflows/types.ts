export const WORKFLOW_LANGUAGES = ['zh', 'en', 'es', 'fr', 'ja', 'ko'] as const;

export type WorkflowLanguage = (typeof WORKFLOW_LANGUAGES)[number];

export type WorkflowStep = {
  /** 1 to N in list order. */
  n: number;
  title: string;
  why: string;
  /** Key of the catalogue tool that the step opens. */
  toolKey: string;
  cta: string;
  /** Short label of the score or guideline behind the step. */
  guideline?: string;
};

/** One language's copy of a workflow. */
export type WorkflowLocale = {
  title: string;
  lead: string;
  guideline: string;
  /** Date of the last content review. */
  reviewed: string;
  steps: readonly WorkflowStep[];
  /** Progress-note template to copy; "__" marks each blank. */
  chartTemplate: string;
  disclaimer: string;
};

/** A bedside workflow: catalogue tools in a fixed order for one clinical situation. */
export type Workflow = {
  key: string;
  sceneKey: string;
  i18n: Readonly<Record<WorkflowLanguage, WorkflowLocale>>;
  relatedPathways?: readonly string[];
};
