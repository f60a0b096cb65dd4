/*
 * Checks that the stage picks the treatment step, that absent venous access changes the drug
 * advice in the early stage but not in the second, and that a stage is required.
 */
import { testing } from '#/tools/kit/testing';
import { STATUS_EPILEPTICUS } from './statusEpilepticus';

const { cases } = testing(STATUS_EPILEPTICUS);

cases('status_epilepticus', [
  ['stage=early', '一线：苯二氮䓬', 'high', '用药：静脉苯二氮䓬', '儿童 10% 葡萄糖'],
  ['stage=early iv=0', '一线：苯二氮䓬', 'high', '用药：无静脉通路：肌注咪达唑仑，'],
  ['stage=second iv=0', '二线：静脉抗癫痫药', 'high', /用药：静脉抗癫痫药.*苯妥英；/, '禁用丙戊酸'],
  ['stage=refractory', '三线：麻醉药 + ICU', 'high', '丙泊酚'],
  ['iv=1', { error: '请选择当前阶段' }],
]);
