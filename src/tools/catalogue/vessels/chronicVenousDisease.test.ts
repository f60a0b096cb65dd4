/*
 * Checks the code shown and the level of the CEAP card, and that a missing symptom flag is
 * refused.
 */
import { testing } from '#/tools/kit/testing';
import { CHRONIC_VENOUS_DISEASE } from './chronicVenousDisease';

const { cases } = testing(CHRONIC_VENOUS_DISEASE);

cases('ceap', [
  ['cclass=1 symptomatic=s', 'C1s', 'ok'],
  ['cclass=3 symptomatic=a', 'C3a', 'warn'],
  ['cclass=4 symptomatic=s', 'C4s', 'high'],
  ['cclass=4', { error: 'symptom flag' }],
]);
