import { DRUGS, either } from './drugs';

export type AllergyRule = {
  allergy: string;
  mentions: RegExp;
  /** What else a doctor types for this allergy. It may be part of other drugs' names, so that no answer is searched for it. */
  typedAs?: RegExp;
  /** Drugs of other classes that may react. */
  cross?: readonly { mentions: RegExp; text: string }[];
};

export const ALLERGY_RULES: readonly AllergyRule[] = [
  {
    allergy: '青霉素',
    mentions: either(DRUGS.penicillin, DRUGS.betaLactam),
    typedAs: /阿莫(?![沙罗])|青链霉素|[Pp]enicillin|(?<![A-Za-z])[Pp][Cc][Nn](?![A-Za-z])/,
    cross: [
      {
        mentions: DRUGS.cephalosporin,
        text: '与青霉素有低比例交叉过敏；速发型严重过敏史者慎用，优先侧链不同的头孢',
      },
      { mentions: DRUGS.carbapenem, text: '与青霉素交叉过敏率很低，严重过敏史仍需评估' },
    ],
  },
  {
    allergy: '头孢菌素',
    mentions: either(DRUGS.cephalosporin, DRUGS.betaLactam),
    typedAs: /先锋(?:霉素)?/,
    cross: [{ mentions: DRUGS.penicillin, text: '与头孢菌素有低比例交叉过敏，结合侧链和过敏严重程度判断' }],
  },
  {
    allergy: '磺胺',
    mentions: DRUGS.sulphonamide,
    cross: [{ mentions: DRUGS.otherSulphonamide, text: '与磺胺抗菌药交叉过敏少见，但说明书列为禁忌，权衡后用' }],
  },
  { allergy: '喹诺酮', mentions: DRUGS.quinolone, typedAs: /左氧|(?<![阿托])莫西|环丙(?!孕)/ },
  { allergy: '大环内酯', mentions: DRUGS.macrolide, typedAs: /阿奇|罗红/ },
  { allergy: '氨基糖苷', mentions: DRUGS.aminoglycoside, typedAs: /庆大/ },
  {
    allergy: '阿司匹林/NSAIDs',
    mentions: DRUGS.reactingNsaid,
    typedAs: /解热镇痛/,
    cross: [{ mentions: DRUGS.cox2Selective, text: 'COX-2 选择性药物交叉反应较少，仍需评估过敏类型' }],
  },
  { allergy: '碘对比剂', mentions: DRUGS.iodineContrast, typedAs: /(?<![胺酮地])碘剂?(?=过敏|[\s、/及和与]|$)/ },
  { allergy: '钆对比剂', mentions: DRUGS.gadoliniumOrStudy },
  { allergy: '阿片类', mentions: DRUGS.opioid },
  { allergy: '肝素', mentions: DRUGS.heparin },
];
