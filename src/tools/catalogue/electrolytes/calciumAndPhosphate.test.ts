import { testing } from '#/tools/kit/testing';
import { CALCIUM_AND_PHOSPHATE } from './calciumAndPhosphate';

const { cases } = testing(CALCIUM_AND_PHOSPHATE);

cases('ca_phos', [
  ['ca=2.3 p=1.5', 3.45, 'info', '43 mg²/dL²'],
  ['ca=2.3 p=0', { error: '请填写血钙' }],
]);

cases('ca_p_product', [
  ['ca=9.2 phos=5.5', '50.6', 'ok'],
  ['ca=10 phos=5.5', '55.0', 'warn'],
  ['ca=10 phos=7', '70.0', 'high'],
  ['ca=10', { error: 'Enter calcium' }],
]);
