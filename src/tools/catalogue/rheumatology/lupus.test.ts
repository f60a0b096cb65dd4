/*
 * Checks both routes to the SLE classification and the band limits of the activity index.
 */
import { testing } from '#/tools/kit/testing';
import { LUPUS } from './lupus';

const { cases } = testing(LUPUS);

cases('slicc_sle', [
  ['*=0 oral=1 renal=1 neuro=1 thrombocytopenia=1', '未达分类', 'ok'],
  ['*=0 oral=1 ana=1 sm=1 coombs=1', '符合 SLE 分类', 'warn', '免疫标准：3'],
  ['*=0 biopsy_ln=1 dsdna=1', '符合 SLE 分类', 'warn', '临床标准：0', '路径：满足'],
  ['*=0 biopsy_ln=1 sm=1 oral=1 renal=1', '未达分类', 'ok'],
  ['*=0 biopsy_ln=', { error: 'SLICC' }],
]);

// The last case gives every finding its full weight: 8×8 + 6×4 + 7×2 + 3×1 = 105.
cases('sledai_2k', [
  ['*=0', '0', 'ok'],
  ['*=0 pyuria=4 fever=1', '5', 'info'],
  ['*=0 pyuria=4 rash=2', '6', 'warn', 'Moderate'],
  ['*=0 cva=8 *=1', '11', 'warn', 'High (11–19)'],
  ['*=0 cva=8 seizure=8 casts=4', '20', 'high'],
  ['*=8 *=4 *=2 *=1', '105', 'high'],
]);
