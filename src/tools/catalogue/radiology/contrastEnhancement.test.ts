/*
 * Checks net enhancement, peak phase, washout and the renal verdict. The rows include a peak in
 * the last phase, two equal phases, a lesion that doesn't enhance, and a missing unenhanced value.
 */
import { testing } from '#/tools/kit/testing';
import { CONTRAST_ENHANCEMENT } from './contrastEnhancement';

const { cases } = testing(CONTRAST_ENHANCEMENT);

cases('enhancement_washout', [
  ['pre=35 art=120 pv=95 del=60', '+85', 'info', '120 HU（净强化 +85 HU）', '绝对 70.6%，相对 50.0%', '快进快出'],
  ['pre=35 art=60 pv=80 del=95 ctx=adrenal', '+60', 'info', '峰值期：延迟期，最大净强化 60 HU\n强化模式：渐进', 'APW'],
  ['pre=30 art=45 pv=45', '+15', 'info', '峰值期：动脉期', '持续或渐进强化'],
  ['pre=40 art=35 pv=38 del=36 ctx=renal', '-2', 'ok', '门脉期，最大净强化 -2 HU\n肾肿块强化判定：无强化'],
  ['pre=30 pv=45 ctx=renal', '+15', 'info', '可疑强化'],
  ['pre=12.3 pv=32.3 ctx=renal', '+20', 'warn'],
  ['art=120', { error: '平扫 HU' }],
]);
