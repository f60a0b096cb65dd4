import { testing } from '#/tools/kit/testing';
import { PERFORMANCE_SCALES } from './performanceScales';

const { cases } = testing(PERFORMANCE_SCALES);

cases('ecog', [
  ['ps=1', 1, 'ok'],
  ['ps=2', 2, 'info'],
  ['ps=4', 4, 'high'],
  ['ps=', { error: '请选择活动状态' }],
]);

cases('kps', [
  ['k=80', 80, 'ok'],
  ['k=70', 70, 'info', '：基本自理'],
  ['k=60', 60, 'info', '：需不同程度帮助'],
  ['k=40', 40, 'warn'],
  ['k=30', 30, 'high', '：完全依赖'],
]);

cases('karnofsky', [
  ['kps=80', 80, 'ok'],
  ['kps=50', 50, 'warn'],
  ['kps=0', 0, 'high'],
  ['', { error: '请选择功能状态' }],
]);

cases('performance_status', [
  ['ecog=0', 'ECOG 0', 'ok'],
  ['ecog=2', 'ECOG 2', 'info', 'KPS 约 50–60', '体能分级：良好体能'],
  ['ecog=3', 'ECOG 3', 'high', '体能分级：较差体能'],
  ['ecog=5', 'ECOG 5', 'high', '体能分级：—'],
]);
