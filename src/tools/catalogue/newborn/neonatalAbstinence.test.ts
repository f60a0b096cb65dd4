/*
 * Checks both tools from answer string to headline value, level and text. Later settings override
 * the `*` ones, so each row changes a few answers from a common base.
 */
import { testing } from '#/tools/kit/testing';
import { NEONATAL_ABSTINENCE } from './neonatalAbstinence';

const { cases } = testing(NEONATAL_ABSTINENCE);

// 46 is the sum of the highest score of each item. A blank excor still gives 7, because that item
// is optional.
cases('finnegan', [
  ['*=0 cry=2 tone=2 myo=3', '7', 'ok'],
  ['*=0 cry=3 tone=2 myo=3', '8', 'warn'],
  ['*=0 fever=2', '2', 'warn', /注意：.*：先排除感染和其他疾病\nCommon Rx/],
  ['*=0 rr=2', '2', 'warn', '先排除感染'],
  ['*=0 flare=2', '2', 'warn', '先排除感染'],
  ['*=0 fever=1 rr=1 nasal=1', '3', 'ok', 'Below common'],
  ['*=0 conv=5', '5', 'high', /注意：惊厥：立即查血糖.*\nCommon Rx/],
  ['*=0 conv=5 myo=3 tremor=4', '12', 'high'],
  ['*=1 *=2 *=3 *=4 *=5', '46', 'high'],
  ['*=0 cry=2 tone=2 myo=3 excor=1', '8', 'warn'],
  ['*=0 cry=2 tone=2 myo=3 excor=', '7', 'ok'],
]);

cases('esc', [
  ['*=1', 'Pass', 'ok'],
  ['*=1 sleep=0', 'Fail 1/3', 'warn', 'Sleeping：Impaired', 'Eating：OK'],
  ['*=0 sleep=1', 'Fail 2/3', 'high'],
  ['eat=1 sleep=1', { error: 'Answer eating' }],
]);
