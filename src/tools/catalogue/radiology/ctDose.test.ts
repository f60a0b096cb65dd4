/*
 * Checks the dose, the level and the factor used, with the fallback to the adult factor for a
 * child's neck and the errors for a zero DLP and a missing region.
 */
import { testing } from '#/tools/kit/testing';
import { CT_DOSE } from './ctDose';

const { cases } = testing(CT_DOSE);

cases('dlp_effdose', [
  ['dlp=500 region=chest', '7.00', 'info', /胸部 · 成人：0.014.*\n参考量级/],
  ['dlp=800 region=abdomen age=adult', '12.00', 'warn'],
  ['dlp=1000 region=cap age=y5', '20.00', 'high'],
  ['dlp=300 region=head age=nb', '3.30', 'info'],
  ['dlp=100 region=neck age=y5', '0.59', 'info', '颈部 · 5 岁：0.0059', '年龄提示'],
  ['dlp=0', { error: '有效的 DLP' }],
  ['dlp=500', { error: '请选择扫描部位' }],
]);
