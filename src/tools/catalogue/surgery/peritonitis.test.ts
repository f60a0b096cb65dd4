/*
 * Checks both sides of the MPI limits, 20 against 21 and 29 against 30, the override for organ
 * failure, and the Boey levels.
 */
import { testing } from '#/tools/kit/testing';
import { PERITONITIS } from './peritonitis';

const { cases } = testing(PERITONITIS);

// The regular expression shows that organ failure raises the level while the advice row keeps the
// low band's text.
cases('mpi', [
  ['*=0 age=5 female=5 malignancy=4 diffuse=6', '20 分', 'info'],
  ['*=0 age=5 malignancy=4 exudate=12', '21 分', 'warn'],
  ['*=4 age=5 female=0 organ=0 diffuse=0 exudate=12', '29 分', 'warn'],
  ['*=0 organ=7', '7 分', 'high', '注意：器官衰竭', /低危.*\n器官衰竭定义/],
  ['*=0 female=5 organ=7 diffuse=6 exudate=12', '30 分', 'high'],
]);

cases('boey', [
  ['*=0', 0, 'ok'],
  ['shock=1', 1, 'warn'],
  ['*=1 shock=0', 2, 'high', '死亡风险 约 33–45%'],
]);
