import { testing } from '#/tools/kit/testing';
import { URETERIC_STONE } from './uretericStone';

const { cases } = testing(URETERIC_STONE);

cases('stone', [
  ['origin=3 sex=2', 5, 'ok'],
  ['origin=3 ery=3', 6, 'warn'],
  ['*=3', 9, 'warn'],
  ['*=3 nausea=1', 10, 'high', '输尿管结石 约 89%'],
]);
