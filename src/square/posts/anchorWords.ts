/**
 * Holds the words for the topics of posts in six languages, as plain tables that `anchors.ts`
 * turns into labels, titles and badges. The type demands `zh` and `en` because the lookups there
 * fall back to one of them when a language is missing: labels and prefixes to `en`, default titles
 * to `zh`.
 */
export type Translations = Readonly<Record<string, string>> & { zh: string; en: string };

/**
 * The keys are the seven types of `SQUARE_FILTER_TYPES`. A type without an entry is shown as its
 * raw key: 'poll' gives 'poll'.
 */
export const TYPE_LABELS: Readonly<Record<string, Translations>> = {
  tool: { zh: '工具', en: 'Tool', es: 'Herramienta', fr: 'Outil', ja: 'ツール', ko: '도구' },
  guideline: { zh: '指南决策', en: 'Guideline', es: 'Guía', fr: 'Recommandation', ja: 'ガイドライン', ko: '진료지침' },
  pathway: { zh: '诊疗路径', en: 'Pathway', es: 'Vía', fr: 'Parcours', ja: '診療パス', ko: '진료경로' },
  scene: { zh: '临床场景', en: 'Scene', es: 'Escenario', fr: 'Scène', ja: '臨床シーン', ko: '임상 장면' },
  share: { zh: '分享', en: 'Share', es: 'Compartir', fr: 'Partage', ja: '共有', ko: '공유' },
  vent: { zh: '吐槽', en: 'Vent', es: 'Desahogo', fr: 'Décharge', ja: '愚痴', ko: '하소연' },
  research: { zh: '科研', en: 'Research', es: 'Investigación', fr: 'Recherche', ja: '研究', ko: '연구' },
};

/**
 * Needs the same keys as `TYPE_LABELS`, because a type missing here shows its raw key and not the
 * longer label. For 'guideline' the Chinese label is '指南' here and '指南决策' there.
 */
export const TYPE_SHORT_LABELS: Readonly<Record<string, Translations>> = {
  tool: { zh: '工具', en: 'Tool', es: 'Herramienta', fr: 'Outil', ja: 'ツール', ko: '도구' },
  pathway: { zh: '路径', en: 'Pathway', es: 'Vía', fr: 'Parcours', ja: 'パス', ko: '경로' },
  guideline: { zh: '指南', en: 'Guide', es: 'Guía', fr: 'Guide', ja: '指針', ko: '지침' },
  scene: { zh: '场景', en: 'Scene', es: 'Escena', fr: 'Scène', ja: 'シーン', ko: '장면' },
  share: { zh: '分享', en: 'Share', es: 'Compartir', fr: 'Partage', ja: '共有', ko: '공유' },
  vent: { zh: '吐槽', en: 'Vent', es: 'Desahogo', fr: 'Décharge', ja: '愚痴', ko: '하소연' },
  research: { zh: '科研', en: 'Research', es: 'Investigación', fr: 'Recherche', ja: '研究', ko: '연구' },
};

/**
 * `satisfies` checks the entries but keeps their exact keys, so a use of `DEFAULT_TITLES.vent`
 * fails to compile if that entry is removed. Categories with items aren't listed, since
 * `categoryAnchor` uses their type label as the title.
 */
export const DEFAULT_TITLES = {
  vent: {
    zh: '职业吐槽',
    en: 'Professional vent',
    es: 'Desahogo profesional',
    fr: 'Décharge pro',
    ja: '職業の愚痴',
    ko: '직업 하소연',
  },
  share: {
    zh: '病例/影像/文献分享',
    en: 'Case / imaging / literature',
    es: 'Caso / imagen / literatura',
    fr: 'Cas / imagerie / littérature',
    ja: '症例・画像・文献の共有',
    ko: '증례·영상·문헌 공유',
  },
  research: {
    zh: '科研讨论 / 方法学 / 出图',
    en: 'Research · methods · figures',
    es: 'Investigación · métodos · figuras',
    fr: 'Recherche · méthodes · figures',
    ja: '研究・方法論・作図',
    ko: '연구·방법론·출도',
  },
} satisfies Record<string, Translations>;

/**
 * The type demands just `zh` and `en` for a topic. The other four languages are checked by a test.
 */
export const TOPIC_CHIPS: readonly (Translations & { key: string })[] = [
  {
    key: 'dispute',
    zh: '切点争议',
    en: 'Cut-point debate',
    es: 'Punto de corte',
    fr: 'Seuil contesté',
    ja: 'カットポイント議論',
    ko: '컷포인트 논쟁',
  },
  { key: 'misuse', zh: '误用', en: 'Misuse', es: 'Uso indebido', fr: 'Mauvais usage', ja: '誤用', ko: '오용' },
  {
    key: 'local',
    zh: '本院经验',
    en: 'Local practice',
    es: 'Experiencia local',
    fr: 'Pratique locale',
    ja: '自院の経験',
    ko: '원내 경험',
  },
  { key: 'ask', zh: '提问', en: 'Question', es: 'Pregunta', fr: 'Question', ja: '質問', ko: '질문' },
];

/**
 * `fromBadge` joins prefix and source directly, so the separator and the space at the end belong
 * to the prefix: 'From · ' and 'X' give 'From · X'.
 */
export const SOURCE_PREFIXES: Translations = {
  zh: '来自·',
  en: 'From · ',
  es: 'De · ',
  fr: 'De · ',
  ja: '出典·',
  ko: '출처·',
};
