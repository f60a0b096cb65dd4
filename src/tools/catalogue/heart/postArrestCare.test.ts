/*
 * Checks the early exits for awake patients and premature assessments, and that the count of
 * indicators selects the verdict.
 */
import { testing } from '#/tools/kit/testing';
import { POST_ARREST_CARE } from './postArrestCare';

const { cases } = testing(POST_ARREST_CARE);

cases('ttm', [
  ['neuro=follow temp=norm', '可遵嘱：无需主动降温', 'info'],
  ['neuro=coma temp=mild_hypo', '昏迷：启动体温控制', 'high', '不应主动复温'],
  ['neuro=coma temp=norm', '昏迷：启动体温控制', 'high', '复温速率【待更新】'],
  ['neuro=follow', { error: '请完成选择' }],
]);

// Six positive indicators still give no verdict when the timing is early.
cases('post_arrest_neuro', [
  ['*=1 timing=early', '暂不判定（时机未到/有混杂）', 'info', '当前阳性指标：6 项'],
  ['*=0 timing=ok', '无不良预后预测因子（不等于良好预后）', 'info'],
  ['*=0 timing=ok nse=1', '单项阳性——不足以判定，需更多模态', 'warn'],
  ['*=0 timing=ok n20=1 img=1', '高度提示不良神经预后（≥2 项一致）', 'high'],
  ['*=0 timing=ok nse=1 pupil=1', '高度提示不良神经预后（≥2 项一致）', 'high', /可靠指标：.*NSE >60 µg/],
  ['*=1', { error: '请完成时机' }],
]);
