/*
 * Checks the scoring at the borders of the bands: 20, 16 and 15 points.
 */
import { testing } from '#/tools/kit/testing';
import { ASTHMA_CONTROL } from './asthmaControl';

const { cases } = testing(ASTHMA_CONTROL);

cases('act_asthma', [
  ['*=4', 20, 'ok'],
  ['*=3 a1=4', 16, 'warn'],
  ['*=3', 15, 'high'],
]);
