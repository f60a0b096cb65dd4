/*
 * Checks that single severe findings raise a low total to a warning, while the same total from
 * oxygenation does not.
 */
import { testing } from '#/tools/kit/testing';
import { NONINVASIVE_VENTILATION } from './noninvasiveVentilation';

const { cases } = testing(NONINVASIVE_VENTILATION);

cases('hacor', [
  ['*=0 o=5', '5 分', 'info'],
  ['*=0 c=5', '5 分', 'warn', '注意：pH <7.25、GCS ≤12'],
  ['*=0 a=4', '4 分', 'warn'],
  ['*=0 r=4', '4 分', 'warn'],
  ['*=0 o=6', '6 分', 'high'],
  ['h=1 a=4 c=10 o=6 r=4', '25 分', 'high'],
]);
