import { testing } from '#/tools/kit/testing';
import { PLEURAL_EFFUSION } from './pleuralEffusion';

const { cases } = testing(PLEURAL_EFFUSION);

cases('lights', [
  ['pp=40 sp=70 pl=250 sl=200 uln=245', '渗出液', 'warn', '0.57 ✓', '1.25 ✓', '250 vs 163 ✓'],
  ['pp=35 sp=70 pl=120 sl=200 uln=180', '漏出液', 'ok'],
  ['pp=35.28 sp=70 pl=120 sl=200 uln=180', '渗出液', 'warn', '0.50 ✓'],
  ['pp=35 sp=0 pl=120 sl=200 uln=180', { error: '请完整填写 5 项' }],
]);
