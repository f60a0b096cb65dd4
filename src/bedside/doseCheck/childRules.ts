import { NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { DRUGS } from './drugs';

/** Holds for a patient who is, or may be, younger than `below` years. */
type ChildRule = { label: string; level: 'danger' | 'warn'; mentions: RegExp; below: number; text: string };

export const CHILD_RULES: readonly ChildRule[] = [
  {
    label: '可待因/曲马多',
    level: 'danger',
    mentions: DRUGS.codeineOrTramadol,
    below: 12,
    text: '12 岁以下：禁用（呼吸抑制）',
  },
  {
    label: '头孢曲松',
    level: 'danger',
    mentions: DRUGS.ceftriaxone,
    below: NEWBORN_BELOW_YEARS,
    text: '新生儿、早产儿有黄疸：禁用（胆红素脑病）',
  },
  {
    label: '磺胺',
    level: 'danger',
    mentions: DRUGS.sulphonamide,
    below: NEWBORN_BELOW_YEARS,
    text: '新生儿、早产儿有黄疸：禁用（胆红素脑病）',
  },
  {
    label: '布洛芬',
    level: 'warn',
    mentions: DRUGS.ibuprofen,
    below: 0.25,
    text: '3 月龄以下：不用于退热镇痛',
  },
  { label: '喹诺酮', level: 'warn', mentions: DRUGS.quinolone, below: 18, text: '18 岁以下：一般避免（软骨）' },
  {
    label: '四环素类',
    level: 'warn',
    mentions: DRUGS.tetracycline,
    below: 8,
    text: '8 岁以下：一般避免（牙齿和骨骼）',
  },
  {
    label: '阿司匹林',
    level: 'warn',
    mentions: DRUGS.aspirin,
    below: 18,
    text: '18 岁以下：发热或病毒感染时避免（瑞氏综合征），川崎病除外',
  },
];
