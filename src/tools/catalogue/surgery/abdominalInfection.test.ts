import { testing } from '#/tools/kit/testing';
import { ABDOMINAL_INFECTION } from './abdominalInfection';

const { cases } = testing(ABDOMINAL_INFECTION);

cases('mpi', [
  ['*=0 age=5 female=5 malignancy=4 diffuse=6', '20 分', 'info'],
  ['*=0 age=5 malignancy=4 exudate=12', '21 分', 'warn'],
  ['*=0 age=5 female=5 organ=7 exudate=12', '29 分', 'warn'],
  ['*=0 female=5 organ=7 diffuse=6 exudate=12', '30 分', 'high'],
]);

cases('tg18_cholecystitis', [
  ['g3=1 g2=0', 'III 级（重度）', 'high'],
  ['g3=0 g2=1', 'II 级（中度）', 'warn'],
  ['*=0', 'I 级（轻度）', 'info'],
  ['g3=1', { error: '请完成两项' }],
]);
