import { testing } from '#/tools/kit/testing';
import { BREATH_COUNTING } from './breathCounting';

const { cases } = testing(BREATH_COUNTING);

cases('roth', [
  ['count=7 sec=8', 'Negative', 'ok', '8.0 s'],
  ['count=6.9 sec=8', 'Positive', 'warn'],
  ['count=15 sec=8.1', 'Positive', 'warn'],
  ['count=8 sec=3', 'Positive', 'warn', 'out of breath in <5 s'],
  ['count=15 sec=3', 'Negative', 'ok'],
  ['count=16 sec=5', { error: '1–15' }],
]);
