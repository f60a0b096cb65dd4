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
  ['*=0 cvd=1', '1', 'ok', 'Lower 12-month'],
  ['*=0 ecg=1', '1', 'warn', /先排除心源性晕厥.*\nDerivation/],
  ['*=0 ecg=1 cvd=1', '2', 'warn', 'Higher-risk'],
  ['*=1 ecg=0', '3', 'high', 'Higher-risk'],
]);

cases('egsys', [
  ['*=0 effort=3', '3', 'warn'],
  ['*=0 effort=3 precip=-1', '2', 'warn', /注意：劳力性晕厥：先排除心源性晕厥.*\nCutoff/],
  ['*=0 hd_ecg=3 autonomic=-1', '2', 'warn', '注意：晕厥伴心脏病或心电图异常'],
  ['*=0 supine=2 autonomic=-1', '1', 'warn', '注意：仰卧位晕厥'],
  ['*=0 palp=4 *=-1', '2', 'warn', /注意：晕厥前心悸：先排除心源性晕厥.*\nCutoff/],
  ['*=0 *=-1', '-2', 'ok'],
]);

cases('boston_syncope', [
  ['*=0', 'Low risk (0 domains)', 'ok', '0/8', 'Discharge'],
  ['*=0 cns=1', 'High risk (≥1 domain)', 'warn', '1/8', 'Admission'],
]);

cases('rose', [
  ['*=0', 'Rule-negative — lower risk band', 'ok', /criteria：0\nBRACES 各项/],
  ['*=0 rectal=1', 'High risk — any BRACES positive', 'high', 'Mnemonic：BRACES'],
]);
