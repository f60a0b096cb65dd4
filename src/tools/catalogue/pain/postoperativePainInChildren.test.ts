/*
 * Checks the lowest and highest CHEOPS totals and the refusal of an incomplete form.
 */
import { testing } from '#/tools/kit/testing';
import { POSTOPERATIVE_PAIN_IN_CHILDREN } from './postoperativePainInChildren';

const { cases } = testing(POSTOPERATIVE_PAIN_IN_CHILDREN);

// Four questions have no 0 answer, so the lowest form is 1 + 0 + 0 + 1 + 1 + 1 = 4.
cases('cheops', [
  ['*=1 *=0', '4', 'info'],
  ['*=2 cry=3', '13', 'info'],
  ['*=1 legs=', { error: 'Select all six' }],
]);
