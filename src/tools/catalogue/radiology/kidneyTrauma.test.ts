import { testing } from '#/tools/kit/testing';
import { KIDNEY_TRAUMA } from './kidneyTrauma';

const { cases } = testing(KIDNEY_TRAUMA);

cases('aast_kidney', [
  ['hem=1 bil=yes', 'II 级', 'info', '最高单项为 I 级，双侧损伤升一级（至多 III 级）', '器官损伤分级为 II 级。'],
  ['hem=2 bil=yes', 'III 级', 'warn'],
  ['lac=3 bil=yes', 'III 级', 'warn', '最高单项为 III 级\n', '非手术治疗。\n'],
  ['vas=3 lac=4', 'IV 级', 'high', '栓塞'],
  ['vas=5b', 'V 级', 'high'],
  ['vas=3', 'III 级', 'warn', '选择性栓塞'],
  ['*=0 bil=yes', { error: '至少选择' }],
]);
