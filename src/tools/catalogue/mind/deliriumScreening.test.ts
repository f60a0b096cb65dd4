import { testing } from '#/tools/kit/testing';
import { DELIRIUM_SCREENING } from './deliriumScreening';

const { cases } = testing(DELIRIUM_SCREENING);

cases('fourat', [
  ['*=0', 0, 'ok'],
  ['*=0 amt4=1', 1, 'warn'],
  ['*=0 acute=4', 4, 'high'],
  ['*=2', { error: '请完成 4 项' }],
]);

cases('cam_icu', [
  ['*=yes f3=no', '阳性（谵妄）', 'high'],
  ['*=yes f4=no', '阳性（谵妄）', 'high'],
  ['*=yes f3=no f4=no', '阴性', 'ok'],
  ['*=yes f1=no', '阴性', 'ok'],
  ['*=yes f2=no', '阴性', 'ok'],
  ['arousable=no', '无法评估', 'info'],
  ['*=yes f4=', { error: '四特征' }],
  ['f1=yes', { error: 'RASS' }],
]);

cases('cam', [
  ['f1=1 f2=1', '谵妄(−)', 'ok', '特征2 ✓ · 特征3 ✗ · 特征4 ✗'],
  ['f1=1 f2=1 f4=1', '谵妄(+)', 'high'],
  ['*=1 f1=0', '谵妄(−)', 'ok'],
]);
