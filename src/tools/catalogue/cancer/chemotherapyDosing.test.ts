import { testing } from '#/tools/kit/testing';
import { CHEMOTHERAPY_DOSING } from './chemotherapyDosing';

const { cases } = testing(CHEMOTHERAPY_DOSING);

const ADULT = 'dosePerUnit=75 htCm=170 wtKg=70';

cases('chemo_bsa_dose', [
  [ADULT, 136.4, 'ok', '1.82 m² (Mosteller)'],
  [`${ADULT} doseCapMg=100 pctReduce=25`, 75, 'warn', '100 mg (cap 100)', '−25%'],
  [`${ADULT} pctReduce=-25`, 136.4, 'ok', '减量未计入'],
  ['dosePerUnit=0.025 unit=mg_kg htCm=60 wtKg=5', 0.13, 'ok'],
  ['dosePerUnit=1 bsa=1.8 doseCapMg=1.25', 1.25, 'warn'],
  ['dosePerUnit=2 unit=mg_kg wtKg=70', { error: '请填写 BSA' }],
  ['dosePerUnit=2 unit=mg_kg bsa=1.8', { error: '按 mg/kg 计算请填写体重' }],
]);

cases('chemo_dose_reduce', [
  ['startDose=150 pctReduce=25', 112.5, 'info'],
  ['startDose=0.08 pctReduce=50', 0.04, 'info'],
  ['startDose=150', { error: '减量百分比' }],
  ['startDose=150 pctReduce=100', { error: '减量百分比' }],
]);

cases('chemo_weight_select', [
  [
    'htCm=170 wtKg=90 sex=M',
    '肥胖：BSA 仍常实际体重；部分 mg/kg 考虑 AdjBW',
    'warn',
    'BMI：31.1\nIBW：65.9 kg\nAdjBW：75.6 kg',
  ],
  ['htCm=170 wtKg=86.6 sex=M', '肥胖：BSA 仍常实际体重；部分 mg/kg 考虑 AdjBW', 'warn'],
  ['htCm=150 wtKg=50 sex=F', '多用实际体重（BSA）', 'info', 'IBW：45.5 kg', '152.4'],
  ['htCm=170 wtKg=90', { error: '请选择性别' }],
]);
