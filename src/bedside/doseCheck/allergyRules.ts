import { IODINE_CONTRAST } from './drugWord';

export type AllergyRule = {
  allergy: string;
  /** The drugs themselves. */
  mentions: RegExp;
  /** What their class is called, in an answer or in a typed allergy. */
  family?: RegExp;
  /** What else a doctor types for this allergy. */
  typedAs?: RegExp;
  /** Drugs of other classes that may react. */
  cross?: readonly { mentions: RegExp; text: string }[];
};

/** `[一-龥]` is any Chinese character: a class of drugs is known by the stem of its names. */
export const ALLERGY_RULES: readonly AllergyRule[] = [
  {
    allergy: '青霉素',
    mentions:
      /青霉素|阿莫西林|氨苄西林|哌拉西林|苯唑西林|氟氯西林|阿洛西林|美洛西林|替卡西林|苄星青霉素|[一-龥]{1,2}西林/,
    family: /内酰胺/,
    cross: [
      { mentions: /头孢[一-龥]{1,4}/, text: '与青霉素有低比例交叉过敏；速发型严重过敏史者慎用，优先侧链不同的头孢' },
      { mentions: /[一-龥]{1,3}培南/, text: '与青霉素交叉过敏率很低，严重过敏史仍需评估' },
    ],
  },
  {
    allergy: '头孢菌素',
    mentions: /头孢[一-龥]{1,4}/,
    family: /头孢|内酰胺/,
    typedAs: /先锋/,
    cross: [
      { mentions: /青霉素|阿莫西林|氨苄西林|哌拉西林/, text: '与头孢菌素有低比例交叉过敏，结合侧链和过敏严重程度判断' },
    ],
  },
  { allergy: '磺胺', mentions: /磺胺[一-龥]{0,4}|复方新诺明|SMZ|TMP-?SMX|柳氮磺吡啶/ },
  { allergy: '喹诺酮', mentions: /[一-龥]{1,3}沙星/, family: /喹诺酮/ },
  { allergy: '大环内酯', mentions: /红霉素|阿奇霉素|克拉霉素|罗红霉素/, family: /大环内酯/ },
  { allergy: '氨基糖苷', mentions: /庆大霉素|阿米卡星|妥布霉素|链霉素|依替米星|奈替米星/, family: /氨基糖苷/ },
  {
    allergy: '阿司匹林/NSAIDs',
    mentions: /阿司匹林|布洛芬|双氯芬酸|吲哚美辛|萘普生|洛索洛芬|酮咯酸|氟比洛芬|美洛昔康|帕瑞昔布|NSAIDs?/,
    family: /非甾体/,
    typedAs: /解热镇痛/,
    cross: [{ mentions: /塞来昔布|依托考昔/, text: 'COX-2 选择性药物交叉反应较少，仍需评估过敏类型' }],
  },
  { allergy: '碘对比剂', mentions: IODINE_CONTRAST, typedAs: /^碘剂?$|(?<!聚维酮)碘过敏/ },
  { allergy: '钆对比剂', mentions: /钆[一-龥]{0,4}|增强 *MRI?|MRA|Gd-?[A-Z]{2,5}/ },
  {
    allergy: '阿片类',
    mentions: /吗啡|羟考酮|芬太尼|舒芬太尼|瑞芬太尼|哌替啶|氢吗啡酮|可待因|曲马多/,
    family: /阿片/,
  },
  { allergy: '肝素', mentions: /普通肝素|低分子肝素|依诺肝素|那屈肝素|达肝素|肝素/ },
];
