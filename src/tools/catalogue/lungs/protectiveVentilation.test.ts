/*
 * Checks the tidal volumes of both ventilation tools, their input errors and the caution about the
 * adult formula.
 */
import { testing } from '#/tools/kit/testing';
import { PROTECTIVE_VENTILATION } from './protectiveVentilation';

const { cases } = testing(PROTECTIVE_VENTILATION);

// At 145 cm the caution appears without an age or at 17 years; at 150 cm and 60 years it must be
// absent. A height of 122 cm is still accepted.
cases('tidal_volume', [
  ['ht=170 sex=M', 396, 'info', '65.9 kg', /264 ~ 527 mL\n潮气量/],
  ['ht=170 sex=F', 369, 'info', '61.4 kg'],
  ['ht=145 sex=F', 233, 'info', '38.8 kg', '注意：成人公式'],
  ['ht=145 sex=F age=17', 233, 'info', '注意：成人公式'],
  ['ht=150 sex=F age=60', 260, 'info', /347 mL\n潮气量/],
  ['ht=122 sex=F', 108, 'info'],
  ['ht=110 sex=F', { error: '<122 cm' }],
  ['ht=170', { error: '请填写身高与性别' }],
]);

cases('ards_vent', [
  ['sex=male height=170', '396 mL', 'info', '66 kg（男，身高 170cm）', '8 mL/kg=528', '(330)再 4(264)'],
  ['sex=female height=160', '314 mL', 'info', '52.4 kg', '=419', '(262)再 4(210)'],
  ['sex=female height=145', '233 mL', 'info', '注意：成人公式'],
  ['sex=female height=150 age=60', '260 mL', 'info', /150cm）\n目标/],
  ['sex=female height=110', { error: '<122 cm' }],
  ['height=0', { error: '请填写身高' }],
  ['height=170', { error: '请选择性别' }],
]);
