import { testing } from '#/tools/kit/testing';
import { CORRECTED_MEASUREMENTS } from './correctedMeasurements';

const { cases } = testing(CORRECTED_MEASUREMENTS);

cases('corrected_phenytoin', [
  ['level=8 alb=25', 13.3, 'info', '(0.2×Alb)'],
  ['level=8 alb=25 renal=1', 22.9, 'info', '(0.1×Alb)'],
  ['level=8 alb=0', { error: '请填写实测浓度' }],
]);

cases('csf_wbc', [
  ['csfwbc=100 csfrbc=10000 bwbc=10 brbc=5', 80, 'info', '：20 /μL'],
  ['csfwbc=10 csfrbc=10000 bwbc=10 brbc=5', 0, 'info'],
  ['csfwbc=10 csfrbc=10000 bwbc=10 brbc=0', { error: '请完整填写四项' }],
]);
