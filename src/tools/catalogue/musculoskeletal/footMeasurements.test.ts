/*
 * Checks the foot angle bands at their limits, the worst-of-two hallux grade and the comparison
 * with the other heel.
 */
import { testing } from '#/tools/kit/testing';
import { FOOT_MEASUREMENTS } from './footMeasurements';

const { cases } = testing(FOOT_MEASUREMENTS);

cases('hallux_valgus', [
  ['hva=40 ima=14', '40', 'warn', '较重者）：中度'],
  ['hva=18 ima=16', '16', 'high', '较重者）：重度'],
  ['hva=20 ima=11', '20', 'info', '较重者）：轻度'],
  ['hva=10 ses=6', '10', 'warn', 'Hardy-Clapham 6：籽骨明显外移', '较重者）：正常'],
]);

// Exactly -4, 18 and 7 all count as normal.
cases('flatfoot_measures', [
  ['meary=-5', '-5', 'warn', '高弓足'],
  ['meary=-4 pitch=18 tnc=7', '-4', 'ok'],
]);

// A difference of 9.6 prints as 10° but brings no remark; the line break in the expected text
// proves that.
cases('calcaneus_bohler', [
  ['bohler=15 bc=32', '15', 'high', '17°（≥10°，支持塌陷）'],
  ['bohler=20.4 bc=30', '20.4', 'ok', '差值：10°\n'],
  ['bohler=22.3 bc=32.3', '22.3', 'warn'],
]);
