/*
 * Checks the totals and levels of three organ scores and, above all, when a failed organ adds a
 * caution to a total that looks harmless.
 */
import { testing } from '#/tools/kit/testing';
import { ORGAN_DYSFUNCTION } from './organDysfunction';

const { cases } = testing(ORGAN_DYSFUNCTION);

// Jaundice alone gives 3 points and stays ok, while 3 respiratory points alone lift the same total
// to warn.
cases('msofa', [
  ['sf=3', '3', 'warn', '单个器官已衰竭'],
  ['*=0 liver=3', '3', 'ok'],
  ['sf=2 cr=1', '3', 'ok'],
  ['sf=4', '4', 'warn', '单个器官已衰竭'],
  ['sf=3 card=3', '6', 'warn', '多个器官已衰竭'],
  ['sf=1 card=1 gcs=1 liver=3', '6', 'warn', '6/19'],
  ['*=1 sf=4', '7', 'warn'],
  ['*=1 sf=2 liver=3', '8', 'high'],
  ['*=4 liver=3', '19', 'high'],
]);

// Each wildcard reaches the items that have such an answer, so `*=1 *=3 *=5` ends at the maximum:
// 5+5+5+3+3+1 = 22.
cases('lods', [
  ['*=0', '0', 'ok', '3.2%', 'Logit：-3.404'],
  ['neuro=5', '5', 'warn', '21.1%'],
  ['neuro=5 cv=5', '10', 'high', '68.3%'],
  ['*=1 *=3 *=5', '22', 'high', '99.7%', '5.776'],
  ['*=0 cv=1 renal=3', '4', 'ok', '15.0%'],
  ['*=0 cv=3', '3', 'warn', '单个器官已衰竭：勿因总分低而放松警惕'],
  ['*=0 cv=3 renal=3', '6', 'warn', '单个器官已衰竭：立即查因并支持'],
  ['*=0 cv=3 renal=5', '8', 'warn', '多个器官已衰竭：立即查因并支持'],
  ['*=0 renal=5', '5', 'warn', /^LODS：5\/22\nEst/],
]);

cases('psofa', [
  ['*=0 ageband=5 resp=1', '1', 'ok'],
  ['*=0 coag=2', '2', 'warn', '0 / 2 / 0 / 0 / 0 / 0'],
  ['*=0 cv=4 renal=4', '8', 'high'],
  ['*=0 ageband=', { error: '请完成全部' }],
]);
