/*
 * Tests both cutoffs of the depression total and a total just above the maximum.
 */
import { testing } from '#/tools/kit/testing';
import { LATE_LIFE_DEPRESSION } from './lateLifeDepression';

const { cases } = testing(LATE_LIFE_DEPRESSION);

cases('gds15', [
  ['score=4', '4', 'ok'],
  ['score=5', '5', 'warn'],
  ['score=10', '10', 'high'],
  ['score=16', { error: '整数 0–15' }],
]);
