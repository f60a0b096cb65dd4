import { testing } from '#/tools/kit/testing';
import { ASCITES } from './ascites';

const { cases } = testing(ASCITES);

cases('saag', [
  ['serum=32.3 ascites=21.3', 11, 'info', '提示：≥11'],
  ['serum=30.6 ascites=20', 11, 'info', '提示：<11'],
  ['serum=30', { error: '请填写血清' }],
]);
