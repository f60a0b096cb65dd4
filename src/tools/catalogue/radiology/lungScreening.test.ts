import { testing } from '#/tools/kit/testing';
import { LUNG_SCREENING } from './lungScreening';

const { cases } = testing(LUNG_SCREENING);

cases('lung_rads', [
  ['type=solid size=5.94', 'Lung-RADS 2', 'ok'],
  ['type=solid size=5.95', 'Lung-RADS 3', 'info', '平均径 6 mm'],
  ['type=solid size=7.95', 'Lung-RADS 4A', 'warn'],
  ['type=solid size=15', 'Lung-RADS 4B', 'high'],
  ['type=partsolid size=5.9 solid_size=2', 'Lung-RADS 2', 'ok', '实性成分 2 mm'],
  ['type=partsolid size=5.94', 'Lung-RADS 2', 'ok', '类型：部分实性，平均径 5.9 mm'],
  ['type=partsolid size=5.95', { error: '请填实性成分径' }],
  ['type=partsolid size=5 solid_size=8', { error: '不应大于' }],
  ['type=partsolid size=12 solid_size=5.9', 'Lung-RADS 3', 'info'],
  ['type=partsolid size=12 solid_size=5.95', 'Lung-RADS 4A', 'warn', '实性成分 5.95 mm'],
  ['type=partsolid size=12 solid_size=8', 'Lung-RADS 4B', 'high'],
  ['type=ggn size=29.9', 'Lung-RADS 2', 'ok'],
  ['type=ggn size=30', 'Lung-RADS 3', 'info'],
  ['size=8', { error: '请选择结节类型' }],
  ['type=ggn', { error: '请填写结节大小' }],
]);
