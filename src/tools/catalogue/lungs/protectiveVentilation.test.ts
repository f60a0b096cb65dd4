import { testing } from '#/tools/kit/testing';
import { PROTECTIVE_VENTILATION } from './protectiveVentilation';

const { cases } = testing(PROTECTIVE_VENTILATION);

cases('tidal_volume', [
  ['ht=170 sex=M', 396, 'info', '65.9 kg', /264 ~ 527 mL\n潮气量/],
  ['ht=170 sex=F', 369, 'info', '61.4 kg'],
  ['ht=140 sex=M', 300, 'info', '不适用于儿童'],
  ['ht=170', { error: '请填写身高与性别' }],
]);

cases('ards_vent', [
  ['sex=male height=170', '396 mL', 'info', '66 kg（男，身高 170cm）', '8 mL/kg=528', '(330)再 4(264)'],
  ['sex=female height=160', '314 mL', 'info', '52.4 kg', '=419', '(262)再 4(210)'],
  ['sex=female height=102.4', { error: '身高过低' }],
  ['height=0', { error: '请填写身高' }],
  ['height=170', { error: '请选择性别' }],
]);
