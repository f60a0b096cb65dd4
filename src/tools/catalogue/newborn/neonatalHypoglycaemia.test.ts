import { testing } from '#/tools/kit/testing';
import { NEONATAL_HYPOGLYCAEMIA } from './neonatalHypoglycaemia';

const { cases } = testing(NEONATAL_HYPOGLYCAEMIA);

cases('neonatal_hypoglycemia', [
  ['age=gt48 glu=2.1 sx=yes', '静脉葡萄糖（急症）', 'high', '（38mg/dL）'],
  ['age=lt4 glu=2.2 sx=yes', '2.2 mmol/L（40 mg/dL）', 'warn', '注意：患儿有症状'],
  ['age=lt4 glu=2.2 sx=no', '2.2 mmol/L（40 mg/dL）', 'ok', '→ 达标'],
  ['age=lt4 glu=2.0', '2 mmol/L（36 mg/dL）', 'warn'],
  ['age=4to24 glu=2.49', '2.49 mmol/L（45 mg/dL）', 'warn'],
  ['age=24to48 glu=2.79', '2.79 mmol/L（50 mg/dL）', 'warn'],
  ['age=24to48 glu=2.8', '2.8 mmol/L（50 mg/dL）', 'ok'],
  ['age=gt48 glu=3.29', '3.29 mmol/L（59 mg/dL）', 'warn'],
  ['glu=2', { error: '请选择生后日龄' }],
]);
