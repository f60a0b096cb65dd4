/*
 * Checks the TWIST bands, and the sign pair that turns 3 points into high.
 */
import { testing } from '#/tools/kit/testing';
import { TESTICULAR_TORSION } from './testicularTorsion';

const { cases } = testing(TESTICULAR_TORSION);

cases('twist', [
  ['*=0 swell=2', '2', 'ok'],
  ['*=0 *=1', '3', 'high', '急请泌尿外科'],
  ['*=0 *=2', '4', 'warn'],
  ['*=0 *=2 nv=1', '5', 'high'],
]);
