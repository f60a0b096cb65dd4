import { testing } from '#/tools/kit/testing';
import { PROTECTIVE_VENTILATION } from './protectiveVentilation';

const { cases } = testing(PROTECTIVE_VENTILATION);

cases('tidal_volume', [
  ['ht=170 sex=M', 396, 'info', '65.9 kg', /264 ~ 527 mL\n潮气量/],
  ['ht=170 sex=F', 369, 'info', '61.4 kg'],
  ['ht=140 sex=M', 300, 'info', '不适用于儿童'],
  ['ht=170', { error: '请填写身高与性别' }],
]);
