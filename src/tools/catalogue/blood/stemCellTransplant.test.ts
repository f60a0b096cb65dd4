/*
 * Checks the HCT-CI bands at 0, 2 and 3 and the maximum of 26.
 */
import { testing } from '#/tools/kit/testing';
import { STEM_CELL_TRANSPLANT } from './stemCellTransplant';

const { cases } = testing(STEM_CELL_TRANSPLANT);

cases('hct_ci', [
  ['*=0', '0', 'ok'],
  ['*=0 pulm=2', '2', 'warn'],
  ['*=0 hepatic=3', '3', 'high'],
  ['*=1 *=2 *=3', '26', 'high'],
]);
