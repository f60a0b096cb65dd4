/*
 * Checks how blood pressure is staged in teenagers and in younger children, and which incomplete
 * or impossible entries are refused.
 */
import { testing } from '#/tools/kit/testing';
import { PAEDIATRIC_HYPERTENSION } from './paediatricHypertension';

const { cases } = testing(PAEDIATRIC_HYPERTENSION);

// The worse of the two pressures decides: 118/92 is stage 2. Teenagers may leave the percentile at
// `na`, younger children may not, and 140/85 lifts a child from the stage 1 percentile range to
// stage 2.
cases('aap_ped_htn', [
  ['age_grp=teen pct=ge_p12 sbp=119 dbp=79', '正常', 'ok', '119/79 mmHg'],
  ['age_grp=teen pct=na sbp=120 dbp=79', '血压升高', 'info'],
  ['age_grp=teen pct=na sbp=125 dbp=80', '1 期高血压', 'warn'],
  ['age_grp=teen pct=na sbp=118 dbp=92', '2 期高血压', 'high'],
  ['age_grp=teen pct=na sbp=140 dbp=60', '2 期高血压', 'high'],
  ['age_grp=child pct=95_p12 sbp=115 dbp=70', '1 期高血压', 'warn', '+12 mmHg'],
  ['age_grp=child pct=95_p12 sbp=140 dbp=85', '2 期高血压', 'high', '固定切点'],
  ['age_grp=child pct=lt90 sbp=120 dbp=70', '血压升高', 'info'],
  ['age_grp=child pct=na sbp=115 dbp=70', { error: '选择百分位分段' }],
  ['age_grp=child pct=lt90 sbp=0 dbp=70', { error: '有效的收缩压' }],
  ['age_grp=teen sbp=115 dbp=70', { error: '请完成全部' }],
]);
