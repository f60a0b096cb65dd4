/*
 * Checks the displayed score, level and band text of the gout rule at 4, 4.5 and 8.
 */
import { testing } from '#/tools/kit/testing';
import { GOUT_DIAGNOSIS } from './goutDiagnosis';

const { cases } = testing(GOUT_DIAGNOSIS);

cases('janssens_gout', [
  ['*=0 *=2', '4.0', 'ok'],
  ['*=0 *=2 onset1d=0.5', '4.5', 'warn', '概率带：>4–<8'],
  ['*=0 *=2 onset1d=0.5 ua=3.5', '8.0', 'warn', '概率带：≥8'],
]);
