/*
 * Checks the category with its modifiers, the level and the advice. The rows differ in when the
 * management carries the extra notice and when further tests are advised.
 */
import { testing } from '#/tools/kit/testing';
import { CORONARY_CTA } from './coronaryCta';

const { cases } = testing(CORONARY_CTA);

cases('cad_rads', [
  ['stenosis=s0 ischemia=na', 'CAD-RADS 0', 'ok', '修饰符：可按需补充'],
  ['stenosis=s3 hrp=1 ischemia=neg', 'CAD-RADS 3 / HRP/I-', 'warn', '（GDMT）【待更新】', 'HRP、I-（已计入）'],
  ['stenosis=s4a ischemia=pos', 'CAD-RADS 4A / I+', 'high', 'GDMT【待更新】'],
  ['stenosis=s4b hrp=1', 'CAD-RADS 4B / HRP', 'high', '处理：GDMT\n', /注意：.*推荐有创冠脉造影/],
  ['stenosis=sn', 'CAD-RADS N', 'info', '有 >1.5 mm 的节段无法评估'],
  ['stenosis=s3', 'CAD-RADS 3', 'warn', '注意：中度狭窄：考虑功能学评估'],
  ['hrp=1', { error: '请选择最重管腔狭窄' }],
]);
