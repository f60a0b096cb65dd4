import { testing } from '#/tools/kit/testing';
import { LIVER_LIRADS } from './liverLirads';

const { cases } = testing(LIVER_LIRADS);

cases('li_rads', [
  ['at_risk=0', 'LI-RADS 不适用', 'info'],
  ['aphe=1', { error: '请填写病灶大小' }],
  ['*=1 size=9.9', 'LR-4', 'high'],
  ['aphe=1 size=10', 'LR-3', 'warn'],
  ['aphe=1 size=10 washout=1', 'LR-5', 'high', '廓清✓、增强包膜✗、阈值生长✗）；10–19 mm'],
  ['aphe=1 size=15 capsule=1', 'LR-4', 'high', '仅包膜→LR-4'],
  ['aphe=1 size=15 capsule=1 threshold=1', 'LR-5', 'high', /阈值生长✓）\n/],
  ['aphe=1 size=20', 'LR-4', 'high'],
  ['aphe=1 size=20 capsule=1', 'LR-5', 'high'],
  ['size=19 washout=1', 'LR-3', 'warn'],
  ['size=19 washout=1 capsule=1', 'LR-4', 'high'],
  ['size=20 washout=1', 'LR-4', 'high'],
]);
