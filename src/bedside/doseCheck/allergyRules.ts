import type { Drugs } from './mentions';

export type AllergyRule = {
  allergy: string;
  drugs: Drugs;
  /** Drugs of other classes to which the patient may react, too. */
  cross?: readonly { drugs: Drugs; text: string }[];
};

export const ALLERGY_RULES: readonly AllergyRule[] = [
  {
    allergy: '青霉素',
    drugs: ['青霉素', 'β内酰胺'],
    cross: [
      { drugs: ['头孢菌素'], text: '与青霉素有低比例交叉过敏；速发型严重过敏史者慎用，优先侧链不同的头孢' },
      { drugs: ['碳青霉烯'], text: '与青霉素交叉过敏率很低，严重过敏史仍需评估' },
    ],
  },
  {
    allergy: '头孢菌素',
    drugs: ['头孢菌素', 'β内酰胺'],
    cross: [{ drugs: ['青霉素'], text: '与头孢菌素有低比例交叉过敏，结合侧链和过敏严重程度判断' }],
  },
  {
    allergy: '磺胺',
    drugs: ['磺胺'],
    // These drugs are no antibiotics, but belong to the same chemical family as the sulfonamide antibiotics.
    cross: [
      { drugs: ['乙酰唑胺', '塞来昔布', '帕瑞昔布'], text: '与磺胺抗菌药交叉过敏少见，但说明书列为禁忌，权衡后用' },
    ],
  },
  { allergy: '喹诺酮', drugs: ['喹诺酮'] },
  { allergy: '大环内酯', drugs: ['大环内酯'] },
  { allergy: '氨基糖苷', drugs: ['氨基糖苷'] },
  {
    allergy: '阿司匹林/NSAIDs',
    drugs: ['阿司匹林', '非选择性NSAIDs'],
    cross: [{ drugs: ['昔布'], text: 'COX-2 选择性药物交叉反应较少，仍需评估过敏类型' }],
  },
  { allergy: '碘对比剂', drugs: ['碘对比剂'] },
  { allergy: '钆对比剂', drugs: ['钆对比剂', 'MRA'] },
  { allergy: '阿片类', drugs: ['阿片'] },
  { allergy: '肝素', drugs: ['肝素'] },
];
