import { testing } from '#/tools/kit/testing';
import { SYNCOPE } from './syncope';

const { cases } = testing(SYNCOPE);

cases('sf_syncope', [
  ['*=0', '低危', 'ok'],
  ['*=0 ecg=1', '高危', 'high', '1 / 5'],
  ['ecg=1', { error: '请完成 5 项评估' }],
]);
