import { testing } from '#/tools/kit/testing';
import { SYNCOPE } from './syncope';

const { cases } = testing(SYNCOPE);

cases('sf_syncope', [
  ['*=0', '低危', 'ok'],
  ['*=0 ecg=1', '高危', 'high', '1 / 5'],
  ['ecg=1', { error: '请完成 5 项评估' }],
]);

cases('canadian_syncope', [
  ['vaso=-1 eddx=-2', '-3', 'ok', ' · 极低危'],
  ['*=0', '0', 'ok', ' · 低危'],
  ['heart=1', '+1', 'warn', ' · 中危'],
  ['*=1', '+3', 'warn'],
  ['trop=2 qtc=2', '+4', 'high', ' · 高危'],
  ['*=1 *=2', '+11', 'high', ' · 极高危'],
]);

cases('oesil', [
  ['*=0 ecg=1', '1', 'ok', 'Lower 12-month'],
  ['*=0 ecg=1 cvd=1', '2', 'warn', 'Higher-risk'],
  ['*=1 ecg=0', '3', 'high', 'Higher-risk'],
]);
