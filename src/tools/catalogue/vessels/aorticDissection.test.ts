/*
 * Checks each risk level, mostly with some categories left unanswered.
 */
import { testing } from '#/tools/kit/testing';
import { AORTIC_DISSECTION } from './aorticDissection';

const { cases } = testing(AORTIC_DISSECTION);

cases('add_rs', [
  ['*=0', 0, 'info'],
  ['pain=1', 1, 'warn'],
  ['pain=1 exam=1', 2, 'high', '尽快确诊性影像'],
  ['exam=1', 1, 'warn'],
]);
