import { testing } from '#/tools/kit/testing';
import { FDG_PET } from './fdgPet';

const { cases } = testing(FDG_PET);

cases('nm_suv', [
  ['concKBqMl=5 injMbq=300 weightKg=70', 1.167, 'ok', '未注明'],
  ['concKBqMl=50 injMbq=300 weightKg=70 decayCorrected=1', 11.667, 'warn', '已校正'],
  ['concKBqMl=5 injMbq=300', { error: '体重' }],
]);

cases('nm_pet_glucose', [
  ['glucoseMgDl=110 glucoseMmol=20 uptakeMin=47 fastingH=0', '理想', 'ok', '6.1 mmol/L', '接近典型窗', '偏短'],
  ['glucoseMmol=11.1 uptakeMin=80 fastingH=13', '常需改期', 'high', '200 mg/dL', '超出常用窗', '很长'],
  ['glucoseMgDl=54', '偏低', 'warn', '(3 mmol/L)', '注意：低血糖，先处理'],
  ['glucoseMmol=3.8', '偏低', 'warn', '注意：低血糖，先处理'],
  ['glucoseMmol=3.9', '理想', 'ok'],
  ['glucoseMmol=2.9', '偏低', 'high', '立即补葡萄糖'],
  ['uptakeMin=60', { error: '请填写血糖' }],
]);
