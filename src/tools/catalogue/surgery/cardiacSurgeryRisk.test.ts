/*
 * Checks the ACEF ratio and its input limits, the Thakar totals around the band edges, and the
 * refusal of the EuroSCORE II card without a confirmation.
 */
import { testing } from '#/tools/kit/testing';
import { CARDIAC_SURGERY_RISK } from './cardiacSurgeryRisk';

const { cases } = testing(CARDIAC_SURGERY_RISK);

cases('acef', [
  ['age=72 ef=50 cr2=0', '1.44', 'info'],
  ['age=72 ef=50 cr2=1', '2.44', 'info', 'Age/EF：1.44'],
  ['age=72 ef=91 cr2=0', { error: 'LVEF 1–90%' }],
  ['age=72 ef=50', { error: 'creatinine flag' }],
]);

// `*=2` changes just the questions that offer a 2, so IABP, emergency, surgery type and creatinine
// make 8, and chf=1 tips the total to 9.
cases('thakar', [
  ['*=0 surg=3', '2', 'ok'],
  ['*=0 cr=5', '5', 'warn', '中间档'],
  ['*=0 *=2', '8', 'warn', '较高档'],
  ['*=0 *=2 chf=1', '9', 'high'],
  ['*=1 *=2 cr=5', '17', 'high'],
]);

cases('euroscore2', [['ack=', { error: '请确认后查看' }]]);
