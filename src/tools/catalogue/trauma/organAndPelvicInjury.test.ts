/*
 * Picks one code or more for each result level of the three cards and checks the headline, the
 * level and, in some rows, the advice for treatment.
 */
import { testing } from '#/tools/kit/testing';
import { ORGAN_AND_PELVIC_INJURY } from './organAndPelvicInjury';

const { cases } = testing(ORGAN_AND_PELVIC_INJURY);

cases('aast_spleen', [
  ['grade=2', 'II 级', 'info'],
  ['grade=3', 'III 级', 'warn'],
  ['grade=4', 'IV 级', 'high', '血管栓塞或手术'],
]);

cases('aast_liver', [
  ['grade=3', 'Grade III', 'warn'],
  ['grade=5', 'Grade V', 'high', '肝周填塞'],
]);

cases('pelvic_fracture', [
  ['type=lc1', 'LC-I', 'info', '处理方向：稳定型'],
  ['type=apc2', 'APC-II', 'warn', '处理方向：不稳定型'],
  ['type=vs', 'VS', 'high', 'REBOA'],
]);
