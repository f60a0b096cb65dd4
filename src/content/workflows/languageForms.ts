/*
 * Supplies the phrases that workflows have in common, so that a definition needs only the texts of
 * its own topic. defineWorkflow takes the form of one language and joins its parts to the title,
 * introduction, guideline, button texts and progress note. The parts are joined without
 * separators, except for the lines of the note, so each part brings the spaces and punctuation
 * that it needs at its edges. The disclaimer is added unchanged.
 */
import type { WorkflowLanguage } from './types';

/**
 * Parts that enclose or follow a title are functions, because word order and brackets differ by
 * language.
 */
type LanguageForm = {
  /**
   * Starts with its own separator, because it is put directly after the topic.
   */
  titleSuffix: string;
  /** The remark after the guidelines. It says that the tool's page names their exact versions. */
  guidelineNote: string;
  /** The standard introduction. The Chinese page may have a sentence about the workflow's topic before it. */
  standingSentence: string;
  /**
   * Takes the workflow's key, not its title. The sentence is added only if the definition asks for
   * the short link.
   */
  shortLink: (key: string) => string;
  /**
   * Used only for a step without a button text of its own. The title is already in the page's
   * language.
   */
  cta: (stepTitle: string) => string;
  /**
   * Also encloses a heading that a definition supplies itself, so such a heading must come without
   * brackets.
   */
  chartHeading: (topic: string) => string;
  /**
   * Used when a definition has no chart of its own; otherwise that chart's lines are taken as they
   * are.
   */
  chartLine: (stepTitle: string) => string;
  chartClosing: string;
};

/** Texts that all workflows share, by language. */
export const LANGUAGE_FORMS: Readonly<Record<WorkflowLanguage, LanguageForm>> = {
  zh: {
    titleSuffix: ' · 床旁工作流',
    guidelineNote: '（以本站工具页注明版本为准）',
    standingSentence: '从本页依次计算，每步算完点「复制入病历」，就能把结果粘贴到病程记录。',
    // Chinese needs no space between sentences, so this one starts directly.
    shortLink: key => `短链 /r/${key} 可转发同事，对方在本地即可完成同一套计算。`,
    cta: title => `打开 ${title}`,
    chartHeading: topic => `【${topic}】`,
    // The two underscores are a blank for the result: the title "GCS" gives "GCS：__".
    chartLine: title => `${title}：__`,
    chartClosing: '记录医师：__  日期：__',
  },
  en: {
    titleSuffix: ' · bedside workflow',
    guidelineNote: ' (see tool pages for exact version notes)',
    standingSentence:
      'Open the calculations from this page one after the other, and copy each result into the progress note.',
    // The leading space separates this sentence from the introduction before it.
    shortLink: key => ` Forward the short link /r/${key} and a colleague can run the same calculation locally.`,
    cta: title => `Open ${title}`,
    chartHeading: topic => `[${topic}]`,
    chartLine: title => `${title}: __`,
    chartClosing: 'Clinician: __  Date: __',
  },
  es: {
    titleSuffix: ' · flujo al pie de cama',
    guidelineNote: ' (la versión exacta figura en la página de cada herramienta)',
    standingSentence:
      'Abra los cálculos uno tras otro desde esta página y copie cada resultado en la nota de evolución.',
    shortLink: key =>
      ` Reenvíe el enlace corto /r/${key} para que un colega haga el mismo cálculo en su propio dispositivo.`,
    cta: title => `Abrir ${title}`,
    chartHeading: topic => `[${topic}]`,
    chartLine: title => `${title}: __`,
    chartClosing: 'Médico: __  Fecha: __',
  },
  fr: {
    titleSuffix: ' · flux au lit',
    guidelineNote: ' (version exacte indiquée sur la page de chaque outil)',
    standingSentence:
      'Ouvrez les calculs l’un après l’autre depuis cette page et copiez chaque résultat dans la note d’évolution.',
    shortLink: key => ` Transférez le lien court /r/${key} : un confrère pourra refaire le même calcul en local.`,
    cta: title => `Ouvrir ${title}`,
    chartHeading: topic => `[${topic}]`,
    chartLine: title => `${title}: __`,
    chartClosing: 'Clinicien : __  Date : __',
  },
  ja: {
    titleSuffix: ' · ベッドサイド手順',
    guidelineNote: '（正確な版は各ツールのページを参照）',
    standingSentence: 'このページから計算を順に開き、それぞれの結果を経過記録にコピーできます。',
    shortLink: key => `短縮リンク /r/${key} を送れば、同僚も手元の端末で同じ計算ができます。`,
    // The title comes first and the verb last, which a fixed prefix could not express: "GCS" gives
    // "GCS を開く".
    cta: title => `${title} を開く`,
    chartHeading: topic => `【${topic}】`,
    chartLine: title => `${title}：__`,
    chartClosing: '担当：__  日付：__',
  },
  ko: {
    titleSuffix: ' · 병상 워크플로',
    guidelineNote: ' (정확한 버전은 각 도구 페이지 참조)',
    standingSentence: '이 페이지에서 계산을 차례로 열고, 각 결과를 경과기록에 복사할 수 있습니다.',
    // The parentheses keep the address apart from the particle that follows it.
    shortLink: key => ` 단축 링크(/r/${key})를 전달하면 동료도 자신의 기기에서 같은 계산을 할 수 있습니다.`,
    cta: title => `${title} 열기`,
    chartHeading: topic => `[${topic}]`,
    chartLine: title => `${title}: __`,
    chartClosing: '의사: __  날짜: __',
  },
};

/**
 * One text for each language, the same for all workflows. The record type makes the compiler
 * demand all six, so there is no fallback to another language here. A change to one text should be
 * made in the others, too, since they state the same limits of use.
 */
export const WORKFLOW_DISCLAIMERS: Readonly<Record<WorkflowLanguage, string>> = {
  zh: '本工作流仅供执业医师床旁参考，结果为本地计算、不替代临床判断与个体化决策。请结合指南版本、患者意愿与出血/血栓权衡综合决定。',
  en: 'For bedside reference by licensed clinicians only. The results are calculated locally and do not replace clinical judgment or individualised shared decision making. Weigh the guideline version, the patient’s preference and the balance of bleeding and thrombosis.',
  es: 'Solo para consulta a pie de cama por médicos colegiados. Los resultados se calculan localmente y no sustituyen el juicio clínico ni la decisión compartida e individualizada. Tenga en cuenta la versión de la guía, las preferencias del paciente y el equilibrio entre hemorragia y trombosis.',
  fr: 'Réservé aux cliniciens habilités, comme aide au lit du patient. Les résultats sont calculés localement et ne remplacent ni le jugement clinique ni la décision partagée et individualisée. Tenez compte de la version des recommandations, des préférences du patient et de la balance entre saignement et thrombose.',
  ja: '本手順は医師免許を持つ臨床医のベッドサイド参考用です。結果は端末内での計算であり、臨床判断や個別の共同意思決定に代わるものではありません。ガイドラインの版、患者の希望、出血と血栓のバランスを踏まえて総合的に判断してください。',
  ko: '본 워크플로는 면허를 가진 임상의의 병상 참고용입니다. 결과는 기기 내에서 계산된 것으로 임상 판단이나 개별화된 공동 의사결정을 대신하지 않습니다. 지침 버전, 환자의 선호, 출혈과 혈전의 균형을 함께 고려하여 결정하십시오.',
};
