/*
 * Checks both sides of the Epworth limit (10 and 11), and the sleepiness scale with and without an
 * answer.
 */
import { testing } from '#/tools/kit/testing';
import { DAYTIME_SLEEPINESS } from './daytimeSleepiness';

const { cases } = testing(DAYTIME_SLEEPINESS);

cases('epworth', [
  ['*=1 e1=3', 10, 'ok'],
  ['*=1 e1=3 e8=2', 11, 'warn'],
]);

cases('stanford_sss', [
  ['sss=7', '7', 'info'],
  ['sss=', { error: '请选择斯坦福' }],
]);
