/*
 * Pins the glucose limits from both sides, the change of limit with symptoms, and the wording of
 * the reading.
 */
import { testing } from '#/tools/kit/testing';
import { NEONATAL_HYPOGLYCAEMIA } from './neonatalHypoglycaemia';

const { cases } = testing(NEONATAL_HYPOGLYCAEMIA);

// 2.49 and 2.5 both print as 45 mg/dL but differ in level, which shows that the comparison uses
// mmol/L. The row with 2.6 and symptoms sits exactly on the emergency limit and must not be an
// emergency.
cases('neonatal_hypoglycemia', [
  ['age=gt48 glu=2.3 sx=yes', '静脉葡萄糖（急症）', 'high', '症状性低血糖且血糖 2.3 mmol/L（41mg/dL）'],
  [
    'age=lt4 glu=2.6 sx=yes',
    '2.6 mmol/L（47 mg/dL）',
    'warn',
    /^血糖.*\n注意：患儿有症状.*\n本时段.*→ 未低于阈值\nPES/,
  ],
  ['age=lt4 glu=2.5 sx=no', '2.5 mmol/L（45 mg/dL）', 'ok', '→ 达标'],
  ['age=lt4 glu=2.3 sx=no', '2.3 mmol/L（41 mg/dL）', 'warn'],
  ['age=4to24 glu=2.49', '2.49 mmol/L（45 mg/dL）', 'warn'],
  ['age=24to48 glu=2.79', '2.79 mmol/L（50 mg/dL）', 'warn'],
  ['age=24to48 glu=2.8', '2.8 mmol/L（50 mg/dL）', 'ok'],
  ['age=gt48 glu=3.29', '3.29 mmol/L（59 mg/dL）', 'warn'],
  ['age=24to48 glu=1.0 sx=no', '静脉葡萄糖（急症）', 'high', '判定：严重低血糖，血糖 1 mmol/L'],
  ['age=24to48 glu=1.5 sx=no', '1.5 mmol/L（27 mg/dL）', 'warn'],
  ['age=lt4 glu=12 sx=no', '12 mmol/L（216 mg/dL）', 'warn', '先核对单位（mg/dL ÷ 18）', '→ 偏高'],
  ['glu=2', { error: '请选择生后日龄' }],
]);
