import { testing } from '#/tools/kit/testing';
import { DELIRIUM_SCREENING } from './deliriumScreening';

const { cases } = testing(DELIRIUM_SCREENING);

cases('fourat', [
  ['*=0', 0, 'ok'],
  ['*=0 amt4=1', 1, 'warn'],
  ['*=0 acute=4', 4, 'high'],
  ['*=2', { error: '请完成 4 项' }],
]);
