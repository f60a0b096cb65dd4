/*
 * Checks both ways to a positive screen and the limits next to them. A count of 15 stays negative
 * however short the time, and 16 is refused.
 */
import { testing } from '#/tools/kit/testing';
import { BREATH_COUNTING } from './breathCounting';

const { cases } = testing(BREATH_COUNTING);

cases('roth', [
  ['count=8 sec=6', 'Positive', 'warn', '6.0 s', 'count <10, or out of breath'],
  ['count=9 sec=8', 'Positive', 'warn'],
  ['count=14 sec=6.9', 'Positive', 'warn'],
  ['count=10 sec=7', 'Negative', 'ok'],
  ['count=15 sec=9', 'Negative', 'ok'],
  ['count=15 sec=3', 'Negative', 'ok'],
  ['count=16 sec=5', { error: '1–15' }],
]);
