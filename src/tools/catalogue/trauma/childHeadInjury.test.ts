import { testing } from '#/tools/kit/testing';
import { CHILD_HEAD_INJURY } from './childHeadInjury';

const { cases } = testing(CHILD_HEAD_INJURY);

cases('chalice', [
  ['*=0', 'Rule-negative — low risk', 'ok', 'items：None'],
  ['*=0 bruise=1', 'CT indicated (rule-positive)', 'warn', 'items：1'],
]);

cases('catch', [
  ['*=0', 'Rule-negative — low risk', 'ok', /Medium-risk hits：0\n无高危/],
  ['*=0 vom4=1', 'Medium risk — CT recommended', 'warn', 'Medium-risk hits：1', 'vomit≥4：是'],
  ['*=0 irritable=1 boggy=1', 'High risk — CT recommended', 'high', 'High-risk hits：1', 'vomit≥4：否'],
  ['*=0 basilar=1', 'Medium risk — CT recommended', 'warn', '应行头颅 CT'],
  ['gcs2h=1', { error: 'CATCH' }],
]);
