import { testing } from '#/tools/kit/testing';
import { WITHDRAWAL_AND_DELIRIUM } from './withdrawalAndDelirium';

const { cases } = testing(WITHDRAWAL_AND_DELIRIUM);

cases('wat1', [
  ['*=0 calm=2', '2', 'ok'],
  ['*=0 calm=2 yawn=1', '3', 'warn'],
]);

cases('capd_peds', [
  ['*=1', '8', 'ok'],
  ['*=1 slow=2', '9', 'warn'],
]);
