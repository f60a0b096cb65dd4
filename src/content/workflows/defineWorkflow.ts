import { LANGUAGE_FORMS, WORKFLOW_DISCLAIMERS } from './languageForms';
import type { Workflow, WorkflowLanguage, WorkflowLocale, WorkflowStep } from './types';

type Texts = Readonly<Record<WorkflowLanguage, string>>;
/** A text for each language, or one text for all languages. */
type Wording = string | Texts;

export type StepDefinition = {
  tool: string;
  title: Wording;
  why: Texts;
  /** The button's text. If it is missing, the button says "open" and the step's title. */
  cta?: Texts;
  guideline?: Readonly<Partial<Record<WorkflowLanguage, string>>>;
};

type WorkflowDefinition = {
  key: string;
  title: Texts;
  /**
   * The introduction. Either it has a text for each language, or it is one Chinese text. In the second case, all pages
   * show a standard introduction, and the Chinese page shows this text before it.
   */
  lead: Wording;
  /** True if the introduction also mentions the website's short link. */
  shortLink?: true;
  /** The guidelines that the steps follow. If a language is missing, its page shows the English text. */
  guideline: Readonly<{ zh: string; en: string } & Partial<Texts>>;
  steps: readonly StepDefinition[];
  /** The heading and lines of the progress note. Without them, the note has one line for each step. */
  chart?: Readonly<Record<WorkflowLanguage, readonly [heading: string, ...lines: string[]]>>;
  relatedPathways?: readonly string[];
};

const REVIEWED = '2026-09-05';

const inLanguage = (wording: Wording, lang: WorkflowLanguage): string =>
  typeof wording === 'string' ? wording : wording[lang];

function leadOf({ key, lead, shortLink }: WorkflowDefinition, lang: WorkflowLanguage): string {
  const form = LANGUAGE_FORMS[lang];
  const opening = typeof lead === 'string' && lang === 'zh' ? `${lead}。` : '';
  const text = typeof lead === 'string' ? opening + form.standingSentence : lead[lang];
  return shortLink ? text + form.shortLink(key) : text;
}

function guidelineOf({ guideline }: WorkflowDefinition, lang: WorkflowLanguage): string {
  const translated = guideline[lang];
  return translated === undefined
    ? guideline.en + LANGUAGE_FORMS.en.guidelineNote
    : translated + LANGUAGE_FORMS[lang].guidelineNote;
}

function stepOf(step: StepDefinition, index: number, lang: WorkflowLanguage): WorkflowStep {
  const title = inLanguage(step.title, lang);
  const guideline = step.guideline?.[lang];
  return {
    n: index + 1,
    title,
    why: step.why[lang],
    toolKey: step.tool,
    cta: step.cta?.[lang] ?? LANGUAGE_FORMS[lang].cta(title),
    ...(guideline && { guideline }),
  };
}

function localeOf(definition: WorkflowDefinition, lang: WorkflowLanguage): WorkflowLocale {
  const form = LANGUAGE_FORMS[lang];
  const topic = definition.title[lang];
  const steps = definition.steps.map((step, index) => stepOf(step, index, lang));
  const [heading, ...lines] = definition.chart?.[lang] ?? [topic, ...steps.map(step => form.chartLine(step.title))];
  return {
    title: topic + form.titleSuffix,
    lead: leadOf(definition, lang),
    guideline: guidelineOf(definition, lang),
    reviewed: REVIEWED,
    steps,
    chartTemplate: [form.chartHeading(heading), ...lines, form.chartClosing].join('\n'),
    disclaimer: WORKFLOW_DISCLAIMERS[lang],
  };
}

/** Makes a workflow in six languages, from its own texts and the texts that all workflows share. */
export function defineWorkflow(definition: WorkflowDefinition): Workflow {
  const { key, relatedPathways } = definition;
  return {
    key,
    sceneKey: key,
    i18n: {
      zh: localeOf(definition, 'zh'),
      en: localeOf(definition, 'en'),
      es: localeOf(definition, 'es'),
      fr: localeOf(definition, 'fr'),
      ja: localeOf(definition, 'ja'),
      ko: localeOf(definition, 'ko'),
    },
    ...(relatedPathways && { relatedPathways }),
  };
}
