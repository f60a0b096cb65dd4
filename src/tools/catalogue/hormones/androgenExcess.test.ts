import { testing } from '#/tools/kit/testing';
import { ANDROGEN_EXCESS } from './androgenExcess';

const { cases } = testing(ANDROGEN_EXCESS);

cases('fai', [
  ['tt=2.2 shbg=44', 5, 'ok'],
  ['tt=2.1 shbg=35', 6, 'warn'],
  ['tt=2 shbg=0', { error: '请填写总睾酮' }],
]);
