/*
 * Checks totals and band edges for both questionnaires, and that one blank HARK answer prevents a
 * score.
 */
import { testing } from '#/tools/kit/testing';
import { ABUSE_SCREENING } from './abuseScreening';

const { cases } = testing(ABUSE_SCREENING);

cases('ace_score', [
  ['*=0', '0', 'ok'],
  ['*=0 e10=1', '1', 'warn'],
  ['*=0 e1=1 e2=1 e5=1 e9=1', '4', 'high'],
]);

cases('hark', [
  ['*=0', 'Negative (0/4)', 'ok'],
  ['*=0 a=1', 'Positive (1/4)', 'high'],
  ['*=0 k=', { error: '请完成全部' }],
]);
