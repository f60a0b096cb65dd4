/*
 * Sets all answers with *, then overrides single ones to reach the limits at 8 and 20.
 */
import { testing } from '#/tools/kit/testing';
import { LOWER_URINARY_TRACT_SYMPTOMS } from './lowerUrinaryTractSymptoms';

const { cases } = testing(LOWER_URINARY_TRACT_SYMPTOMS);

cases('aua_si', [
  ['*=1 qol=6', '7', 'ok', 'QoL：6/6'],
  ['*=1 weak=2', '8', 'warn'],
  ['*=3 weak=1', '19', 'warn'],
  ['*=3 weak=2', '20', 'high'],
  ['*=1 qol=', { error: '含 QoL' }],
]);
