/*
 * Checks the Villalta grades at totals of 4, 5, 10 and 15, that an ulcer makes a total of 3
 * severe, and that an unanswered ulcer question is an error.
 */
import { testing } from '#/tools/kit/testing';
import { POST_THROMBOTIC_SYNDROME } from './postThromboticSyndrome';

const { cases } = testing(POST_THROMBOTIC_SYNDROME);

cases('villalta', [
  ['*=0 pain=3 cramps=1', '4', 'ok'],
  ['*=0 pain=3 cramps=2', '5', 'warn', '轻度'],
  ['*=1 ulcer=0 pain=0', '10', 'warn', '中度'],
  ['*=1 ulcer=0 pain=3 cramps=3', '15', 'high'],
  ['*=0 pain=3 ulcer=1', '3 + 溃疡', 'high', '分级：重度 PTS'],
  ['*=0 ulcer=', { error: 'Villalta' }],
]);
