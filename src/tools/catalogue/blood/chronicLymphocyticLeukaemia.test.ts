/*
 * Checks stage and level for Binet and Rai, and that an incomplete form is refused.
 */
import { testing } from '#/tools/kit/testing';
import { CHRONIC_LYMPHOCYTIC_LEUKAEMIA } from './chronicLymphocyticLeukaemia';

const { cases } = testing(CHRONIC_LYMPHOCYTIC_LEUKAEMIA);

// In the stage C case `Cue` directly follows the result, which proves that the `Areas` line is
// left out.
cases('binet', [
  ['*=ok areas=2', 'A', 'ok', 'Areas：2'],
  ['*=ok areas=3', 'B', 'warn'],
  ['*=ok areas=0 hb=low', 'C', 'high', /Binet：C\nCue/],
  ['areas=0 hb=low', { error: 'Select involved areas' }],
]);

cases('rai', [
  ['*=0', '0', 'ok'],
  ['*=0 nodes=1 organo=1', 'II', 'warn'],
  ['*=1 tcp=0', 'III', 'high'],
  ['*=0 tcp=1', 'IV', 'high'],
  ['tcp=1', { error: 'Select nodes' }],
]);
