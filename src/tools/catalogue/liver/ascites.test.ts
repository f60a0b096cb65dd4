/*
 * Checks both ascites tools on each side of their cut-offs and with missing input.
 */
import { testing } from '#/tools/kit/testing';
import { ASCITES } from './ascites';

const { cases } = testing(ASCITES);

// Both gradients show as 11, but the second is 10.6 and must read as <11.
cases('saag', [
  ['serum=32.3 ascites=21.3', 11, 'info', '提示：≥11'],
  ['serum=30.6 ascites=20', 11, 'info', '提示：<11'],
  ['serum=30', { error: '请填写血清' }],
]);

cases('sbp_peritonitis', [
  ['pmn=lt250', 'PMN<250：不支持 SBP', 'info'],
  ['pmn=ge250', '经验性抗生素 + 白蛋白', 'high', '头孢噻肟 2 g q8h', '1.5 g/kg'],
  ['pmn=ge250 setting=nosocomial', '经验性抗生素 + 白蛋白', 'high', '哌拉西林他唑巴坦', '改用美罗培南'],
  ['prior_sbp=1', { error: '请选择腹水 PMN' }],
]);
