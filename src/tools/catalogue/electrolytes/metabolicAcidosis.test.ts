import { testing } from '#/tools/kit/testing';
import { METABOLIC_ACIDOSIS } from './metabolicAcidosis';

const { cases } = testing(METABOLIC_ACIDOSIS);

cases('corr_ag', [
  ['na=140 cl=104 hco3=24 alb=30', 14.5, 'warn', '未校正 AG：12'],
  ['na=135 cl=102.8 hco3=20.2 alb=40', 12, 'ok'],
  ['na=140 cl=104 hco3=24', { error: '请填写' }],
]);

cases('delta_ratio', [
  ['ag=10 hco3=14', -0.2, 'info', '：<0.4'],
  ['ag=16 hco3=14', 0.4, 'info', '：0.4–1'],
  ['ag=22.1 hco3=13.9', 1, 'info', '：0.4–1'],
  ['ag=32 hco3=14', 2, 'info', '：1–2'],
  ['ag=33 hco3=14', 2.1, 'info', '：>2'],
  ['ag=20 hco3=24', { error: '不适用' }],
]);

cases('urine_anion_gap', [
  ['na=40 k=30 cl=60', 10, 'warn', '倾向：正值'],
  ['na=40 k=20 cl=60', 0, 'info'],
  ['na=40 k=20 cl=60.4', 0, 'info', '倾向：负值'],
  ['na=40 k=20', { error: '请填写尿' }],
]);

cases('hco3_deficit', [
  ['wt=60 measured=10 target=15', 150, 'info', '目标提升：5 mmol/L'],
  ['wt=1 measured=12 target=15', 1.5, 'info'],
  ['wt=60 measured=10 target=10', { error: '应高于实测值' }],
]);
