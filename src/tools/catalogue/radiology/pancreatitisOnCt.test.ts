import { testing } from '#/tools/kit/testing';
import { PANCREATITIS_ON_CT } from './pancreatitisOnCt';

const { cases } = testing(PANCREATITIS_ON_CT);

cases('ctsi', [
  ['grade=3 necrosis=0', '3 分', 'info'],
  ['grade=2 necrosis=2', '4 分', 'warn'],
  ['grade=4 necrosis=2', '6 分', 'warn'],
  ['grade=3 necrosis=4', '7 分', 'high'],
  ['grade=4', { error: '请选择 CT' }],
]);

cases('mctsi', [
  ['inflam=2', '2', 'ok'],
  ['nec=4', '4', 'warn'],
  ['*=4', '8', 'high'],
  ['inflam=4 nec=6', '8', 'high'],
  ['inflam=2 extra=2', '4', 'warn'],
  ['inflam=4 nec=6 extra=2', '10', 'high'],
]);
