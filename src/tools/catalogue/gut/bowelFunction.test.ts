/*
 * Checks band limits of both bowel tools and the message for an unanswered stool form.
 */
import { testing } from '#/tools/kit/testing';
import { BOWEL_FUNCTION } from './bowelFunction';

const { cases } = testing(BOWEL_FUNCTION);

cases('bristol', [
  ['type=2', '2 型', 'warn'],
  ['type=5', '5 型', 'ok', '偏软/临界'],
  ['type=6', '6 型', 'warn'],
  ['', { error: '请选择粪便性状' }],
]);

// Four items at 2 and pad at 1 make 9, one below the severe band.
cases('wexner', [
  ['*=0', 0, 'ok'],
  ['*=2 pad=1', 9, 'warn'],
  ['*=2', 10, 'high'],
]);
