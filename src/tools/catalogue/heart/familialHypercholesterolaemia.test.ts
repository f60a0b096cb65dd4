/*
 * Checks the band limits, especially that 8 points remain "很可能" and 9 become "确诊".
 */
import { testing } from '#/tools/kit/testing';
import { FAMILIAL_HYPERCHOLESTEROLAEMIA } from './familialHypercholesterolaemia';

const { cases } = testing(FAMILIAL_HYPERCHOLESTEROLAEMIA);

cases('dutch_fh', [
  ['*=0 fam=2', '2', 'ok'],
  ['*=0 ldl=3', '3', 'warn', '分级：可能 FH'],
  ['*=0 dna=8', '8', 'warn', '很可能 FH'],
  ['*=0 dna=8 ldl=1', '9', 'high'],
]);
