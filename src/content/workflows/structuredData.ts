/*
 * Turns a workflow's texts into Schema.org objects for its web page: a HowTo with its steps and an
 * FAQPage with three questions. Both take the texts from the registry and return null for an
 * unknown workflow. The FAQ goes through workflowQuestions, which fills the gaps in a workflow's
 * own texts from WORKFLOW_FAQ_COPY. The functions only build plain objects and leave the output to
 * their caller.
 */
import { SITE } from '#/core/site/addresses';
import { getWorkflowI18n, sceneHref, toolHref, workflowLanguage } from './registry';
import type { WorkflowLanguage, WorkflowLocale } from './types';

/**
 * With `||` instead of `??`, a variable that is set but empty also falls back to SITE.
 */
const SITE_BASE = process.env.NEXT_PUBLIC_SITE_URL || SITE;
const CONTEXT = 'https://schema.org';

/**
 * `url` is optional because a step without a tool key has no page to link to.
 */
type HowToStep = { '@type': 'HowToStep'; position: number; name: string; text: string; url?: string };

export type WorkflowHowTo = {
  '@context': string;
  '@type': 'HowTo';
  name: string;
  description?: string;
  url: string;
  step: HowToStep[];
};

type Question = { '@type': 'Question'; name: string; acceptedAnswer: { '@type': 'Answer'; text: string } };

export type WorkflowFaq = { '@context': string; '@type': 'FAQPage'; mainEntity: Question[] };

/**
 * The wording for one language. The questions are the same for each workflow in that language; the
 * answers are fallbacks, apart from the first, which is built from the title and the introduction.
 */
type WorkflowFaqCopy = {
  whatQuestion: string;
  /** The punctuation mark between the workflow's title and its introduction in the answer to `whatQuestion`. */
  separator: string;
  audienceQuestion: string;
  /** A workflow's own disclaimer, if any, answers both questions in place of `audienceAnswer` and `judgmentAnswer`. */
  audienceAnswer: string;
  judgmentQuestion: string;
  judgmentAnswer: string;
};

/**
 * The Record type demands an entry for each workflow language, so adding a language without its
 * wording doesn't compile. The separators contain their own spacing: French has a space before the
 * colon, while Chinese and Japanese use a full-width colon without spaces.
 */
export const WORKFLOW_FAQ_COPY: Readonly<Record<WorkflowLanguage, WorkflowFaqCopy>> = {
  zh: {
    whatQuestion: '这是什么工作流？',
    separator: '：',
    audienceQuestion: '这个工作流面向谁？',
    audienceAnswer: '面向执业医师床旁参考；本地计算，结果不上传。',
    judgmentQuestion: '是否替代临床判断？',
    judgmentAnswer: '不替代临床判断、诊断或个体化决策；请结合指南版本与患者情况综合决定。',
  },
  en: {
    whatQuestion: 'What is this workflow?',
    separator: ': ',
    audienceQuestion: 'Who is this workflow for?',
    audienceAnswer: 'For licensed clinicians at the bedside; the calculation is local and no data are uploaded.',
    judgmentQuestion: 'Does it replace clinical judgment?',
    judgmentAnswer:
      'No. It does not replace clinical judgment, diagnosis or individualised shared decision making; decide with the guideline version and the patient’s situation in mind.',
  },
  es: {
    whatQuestion: '¿Qué es este flujo de trabajo?',
    separator: ': ',
    audienceQuestion: '¿A quién va dirigido este flujo de trabajo?',
    audienceAnswer: 'A médicos colegiados, a pie de cama; el cálculo es local y no se envía ningún dato.',
    judgmentQuestion: '¿Sustituye el juicio clínico?',
    judgmentAnswer:
      'No. No sustituye el juicio clínico, el diagnóstico ni la decisión compartida e individualizada; decida según la versión de la guía y la situación del paciente.',
  },
  fr: {
    whatQuestion: 'Qu’est-ce que ce flux de travail ?',
    separator: ' : ',
    audienceQuestion: 'À qui s’adresse ce flux de travail ?',
    audienceAnswer:
      'Aux cliniciens habilités, au lit du patient ; le calcul est local et aucune donnée n’est transmise.',
    judgmentQuestion: 'Remplace-t-il le jugement clinique ?',
    judgmentAnswer:
      'Non. Il ne remplace ni le jugement clinique, ni le diagnostic, ni la décision partagée et individualisée ; décidez selon la version des recommandations et la situation du patient.',
  },
  ja: {
    whatQuestion: 'これはどのような手順ですか？',
    separator: '：',
    audienceQuestion: 'この手順は誰のためのものですか？',
    audienceAnswer: '医師免許を持つ臨床医のベッドサイド参考用です。計算は端末内で行われ、データは送信されません。',
    judgmentQuestion: '臨床判断に代わるものですか？',
    judgmentAnswer:
      'いいえ。臨床判断、診断、個別の共同意思決定に代わるものではありません。ガイドラインの版と患者の状況を踏まえて判断してください。',
  },
  ko: {
    whatQuestion: '이 워크플로는 무엇인가요?',
    separator: ': ',
    audienceQuestion: '이 워크플로는 누구를 위한 것인가요?',
    audienceAnswer: '면허를 가진 임상의의 병상 참고용입니다. 기기 내에서 계산하며 데이터를 전송하지 않습니다.',
    judgmentQuestion: '임상 판단을 대신하나요?',
    judgmentAnswer:
      '아니요. 임상 판단, 진단, 개별화된 공동 의사결정을 대신하지 않습니다. 지침 버전과 환자 상황을 함께 고려하여 결정하십시오.',
  },
};

/**
 * Describes a workflow's page for search engines, as a Schema.org HowTo. The links keep the requested language, even if
 * the texts are in English.
 */
export function workflowHowToSchema(key: string, lang = 'zh', site = SITE_BASE): WorkflowHowTo | null {
  // An unsupported language gives the English texts here, while `lang` itself stays unchanged for
  // the links below. For `de` and `afib` the title is English but the page link is
  // `/de/scenes/afib`.
  const locale = getWorkflowI18n(key, lang);
  if (!locale) return null;
  // Spreading an empty value adds no property, so a missing introduction or tool key leaves out
  // `description` or `url` instead of writing an empty one. A step without a reason uses its title
  // as its text, so `text` is still filled.
  return {
    '@context': CONTEXT,
    '@type': 'HowTo',
    name: locale.title,
    ...(locale.lead && { description: locale.lead }),
    url: site + sceneHref(lang, key),
    step: locale.steps.map(step => ({
      '@type': 'HowToStep',
      position: step.n,
      name: step.title,
      text: step.why || step.title,
      ...(step.toolKey && { url: site + toolHref(lang, step.toolKey) }),
    })),
  };
}

/** Returns the three questions of a workflow's page, with their answers. */
export function workflowQuestions({ title, lead, disclaimer }: WorkflowLocale, lang: string): [string, string][] {
  // Uses the same fallback as getWorkflowI18n, so the questions and the workflow's texts are in
  // the same language, even for an unsupported code.
  const copy = WORKFLOW_FAQ_COPY[workflowLanguage(lang)];
  // The order is what, for whom, and whether it replaces judgment; the tests read the answers by
  // position. Trimming removes the space that the separator leaves if the introduction is empty:
  // `PE` then gives `PE:`.
  return [
    [copy.whatQuestion, (title + copy.separator + lead).trim()],
    [copy.audienceQuestion, disclaimer || copy.audienceAnswer],
    [copy.judgmentQuestion, disclaimer || copy.judgmentAnswer],
  ];
}

/** Describes the questions of a workflow's page for search engines, as a Schema.org FAQPage. */
export function workflowFaqSchema(key: string, lang = 'zh'): WorkflowFaq | null {
  // The same `lang` goes to both calls, because the locale object is passed on without its
  // language code.
  const locale = getWorkflowI18n(key, lang);
  if (!locale) return null;
  return {
    '@context': CONTEXT,
    '@type': 'FAQPage',
    mainEntity: workflowQuestions(locale, lang).map(([name, text]) => ({
      '@type': 'Question',
      name,
      acceptedAnswer: { '@type': 'Answer', text },
    })),
  };
}
