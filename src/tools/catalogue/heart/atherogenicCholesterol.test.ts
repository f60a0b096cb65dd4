import { testing } from '#/tools/kit/testing';
import { ATHEROGENIC_CHOLESTEROL } from './atherogenicCholesterol';

const { cases } = testing(ATHEROGENIC_CHOLESTEROL);

cases('martin_hopkins', [
  ['tc=160 hdl=35 tg=350', '82.8', 'ok', 'factor：8.3'],
  ['tc=200 hdl=45 tg=180', '125.0', 'info', '119.0 mg/dL'],
  ['tc=280 hdl=60 tg=49', '204.2', 'high', 'factor：3.1'],
  ['tc=220 hdl=60 tg=50', '146.1', 'warn', 'factor：3.6'],
  ['tc=300 hdl=30 tg=1500', '46.1', 'ok', 'Caution：The estimate is unreliable'],
  ['tc=120 hdl=30 tg=1190', '-10.0', 'warn', 'measure LDL-C directly'],
  ['tc=200 hdl=45 tg=4000', { error: 'TG out of' }],
  ['tc=45 hdl=45 tg=100', { error: '必须小于' }],
]);

cases('non_hdl', [
  ['tc=200 hdl=45', '155.0', 'info', '4.01'],
  ['tc=170 hdl=45', '125.0', 'ok'],
  ['tc=205.2 hdl=45.2', '160.0', 'warn'],
  ['tc=265 hdl=45', '220.0', 'high'],
  ['tc=40 hdl=45', { error: '必须小于' }],
]);
