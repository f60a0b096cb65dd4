/*
 * Each case sits at or just beyond a band edge: −6, −5, 14 and 24.
 */
import { testing } from '#/tools/kit/testing';
import { RESUSCITATION_OUTCOME } from './resuscitationOutcome';

const { cases } = testing(RESUSCITATION_OUTCOME);

cases('go_far', [
  ['*=0 neuro=-15 stroke=8 pna=1', '-6', 'ok'],
  ['*=0 neuro=-15 trauma=10', '-5', 'info'],
  ['*=0 cancer=7 sepsis=7', '14', 'warn'],
  ['*=0 cancer=7 sepsis=7 trauma=10', '24', 'high'],
]);
