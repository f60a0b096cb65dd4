/*
 * Runs short Chinese answers through `weightDoses` and compares only the calculated totals, to pin
 * down when words about divided doses suppress a calculation.
 */
import { expect, it } from 'vitest';
import { weightDoses } from './weightDoses';

/**
 * The separator row has two columns, so each head and row passed here has two cells.
 */
const table = (head: string, row: string) => `| ${head} |\n|---|---|\n| ${row} |`;

it.each<[answer: string, totals: string[]]>([
  ['头孢克洛（分 3 次）40 mg/kg', []],
  ['头孢克洛：分 3 次口服，总量 40 mg/kg', []],
  ['以下分 3 次服用：\n- 头孢克洛 40 mg/kg\n- 阿莫西林 60 mg/kg', []],
  ['### 头孢克洛\n- 用法：分 3 次口服\n- 剂量：40 mg/kg', []],
  [table('药物 | 剂量（分 3 次）', '头孢克洛 | 40 mg/kg'), []],
  [`${table('药物 | 剂量', '头孢克洛 | 40 mg/kg')}\n\n注：以上为每日总量，分 3 次服用。`, ['640 mg/日']],
  ['布洛芬 10 mg/kg（每日不超过 4 次）', ['160 mg']],
  ['头孢克洛 40 mg/kg\n\n注：以上分 3 次服用', []],
  // "分 3 次" (in three parts) says nothing about another drug, a single dose or a dose "per day".
  ['头孢克洛（分 3 次）40 mg/kg，布洛芬 10 mg/kg', ['160 mg']],
  ['抗生素应分次给药。布洛芬 10 mg/kg。', ['160 mg']],
  ['头孢克洛 40 mg/kg/d，分 3 次；冲击 15 mg/kg', ['640 mg/d', '240 mg']],
  ['### 咪达唑仑\n- 静注，分次给药，每次 0.05 mg/kg\n- 肌注 0.2 mg/kg', ['0.8 mg', '3.2 mg']],
  ['布洛芬 10 mg/kg\n\n注：以上剂量每日给药 3 次。', ['160 mg']],
])(
  'the dose check calculates nothing from a dose "in 3 parts" if it may be the dose for a whole day: %j',
  (answer, totals) => {
    // With 16 as the weight, 10 mg/kg gives "160 mg", the part after " = ". A suppressed dose must
    // add no entry at all, since an entry without " = " would yield undefined and fail.
    expect(weightDoses(answer, 16, 4).map(({ text }) => text.split(' = ')[1])).toEqual(totals);
  },
);
