/*
 * Covers three, two and no positive laboratory criteria, the wrong clinical context, and a form
 * whose context is unanswered.
 */
import { testing } from '#/tools/kit/testing';
import { HELLP_SYNDROME } from './hellpSyndrome';

const { cases } = testing(HELLP_SYNDROME);

cases('hellp', [
  ['*=1 context=preg', 'Complete (Tennessee)', 'high'],
  ['*=1 ldh=0 context=preg', 'Partial / incomplete', 'warn', '2 / 3'],
  ['*=0 context=preg', 'Criteria not met', 'ok'],
  ['*=1 context=other', 'Context not met', 'info'],
  ['*=1', { error: '请完成全部' }],
]);
