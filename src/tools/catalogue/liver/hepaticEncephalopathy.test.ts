/*
 * Checks the headline, level and care line for three encephalopathy grades.
 */
import { testing } from '#/tools/kit/testing';
import { HEPATIC_ENCEPHALOPATHY } from './hepaticEncephalopathy';

const { cases } = testing(HEPATIC_ENCEPHALOPATHY);

cases('west_haven', [
  ['g=0', '0 级（隐匿型 MHE）', 'info'],
  ['g=2', 'II 级', 'warn'],
  ['g=3', 'III 级', 'high', '分级处理：III–IV'],
]);
