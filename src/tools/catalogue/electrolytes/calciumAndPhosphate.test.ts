import { testing } from '#/tools/kit/testing';
import { CALCIUM_AND_PHOSPHATE } from './calciumAndPhosphate';

const { cases } = testing(CALCIUM_AND_PHOSPHATE);

cases('ca_phos', [
  ['ca=2.3 p=1.5', 3.45, 'info', '43 mg²/dL²'],
  ['ca=2.3 p=0', { error: '请填写血钙' }],
]);
