/*
 * Checks the rounding around 6, the limit at 8, an unreadable age and the distribution answer
 * whose value contains a letter.
 */
import { testing } from '#/tools/kit/testing';
import { UNDIFFERENTIATED_ARTHRITIS } from './undifferentiatedArthritis';

const { cases } = testing(UNDIFFERENTIATED_ARTHRITIS);

cases('leiden_ua', [
  ['*=0 age=52 ccp=2 rf=1 sex=1 ams=1', '6', 'ok', '1.04 (age × 0.02)'],
  ['*=0 age=53 ccp=2 rf=1 sex=1 ams=1', '6.1', 'warn'],
  ['*=0 age=50 ccp=2 rf=1 sex=1 *=1.5', '8', 'high'],
  ['*=0 age=.', { error: 'Leiden' }],
  ['*=0.5 age=50 sex=1 dist=1.5s ams=1 rf=0 ccp=0', '6.5', 'warn'],
  ['*=0 age=50 dist=2', '3', 'ok'],
]);
