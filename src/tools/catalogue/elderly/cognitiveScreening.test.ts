/*
 * Checks both sides of each cutoff, such as Mini-Cog 3 and 2 or AMT-10 8 and 7, plus AMT-10 totals
 * that must be rejected.
 */
import { testing } from '#/tools/kit/testing';
import { COGNITIVE_SCREENING } from './cognitiveScreening';

const { cases } = testing(COGNITIVE_SCREENING);

cases('mini_cog', [
  ['recall=1 clock=2', 3, 'ok'],
  ['recall=2 clock=0', 2, 'warn', '可能认知受损'],
]);

cases('ad8', [
  ['*=0 j3=1', '1', 'ok'],
  ['*=0 j3=1 j8=1', '2', 'high'],
]);

cases('amt10', [
  ['score=7', '7', 'high'],
  ['score=8.0', '8', 'ok', 'AMT-10：8/10'],
  ['score=7.5', { error: '整数 0–10' }],
  ['score=-1', { error: '整数 0–10' }],
]);
