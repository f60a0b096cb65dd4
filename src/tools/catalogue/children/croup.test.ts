/*
 * Checks the croup bands and the single findings that lift the level above that of the total.
 */
import { testing } from '#/tools/kit/testing';
import { CROUP } from './croup';

const { cases } = testing(CROUP);

// `*=5` reaches only cyanosis and consciousness, so with `air=2` the total is 12.
cases('westley_croup', [
  ['*=0 stridor=1 air=1', 2, 'ok'],
  ['*=0 stridor=2', 2, 'warn', '注意：静息喘鸣'],
  ['*=0 air=2', 2, 'warn', '注意：空气进入明显减弱'],
  ['*=0 loc=5', 5, 'high', '注意：发绀或意识改变'],
  ['*=0 cyan=4', 4, 'high', '注意：发绀或意识改变'],
  ['*=0 *=1', 3, 'warn'],
  ['*=0 *=2', 6, 'high', '：重度'],
  ['*=0 *=5 air=2', 12, 'high', '：即将呼吸衰竭'],
  ['*=2', { error: '请完成各项' }],
]);
