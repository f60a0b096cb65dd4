import { testing } from '#/tools/kit/testing';
import { SPINAL_METASTASES } from './spinalMetastases';

const { cases } = testing(SPINAL_METASTASES);

cases('sins', [
  ['*=0 loc=3 pain=3', '6', 'ok'],
  ['*=1 align=2', '7', 'warn'],
  ['*=0 *=3', '12', 'warn'],
  ['*=0 *=3 bone=1', '13', 'high'],
]);
