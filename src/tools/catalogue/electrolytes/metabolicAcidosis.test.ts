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
  ['ag=21.9 hco3=14', 0.99, 'info', '：0.4–1'],
  ['ag=22 hco3=14', 1, 'info', '：1–2'],
  ['ag=22.1 hco3=13.9', 1, 'info', '：1–2'],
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

cases('osm_gap', [
  ['meas=305 na=140 glu=90 bun=28', '10.0', 'ok', '295.0 mOsm/kg'],
  ['meas=315 na=140 glu=90 bun=28 etoh=', '20.0', 'warn'],
  ['meas=315.1 na=140 glu=90 bun=28', '20.1', 'high'],
  ['meas=300 na=140 glu=90 bun=28 etoh=46', '-5.0', 'ok'],
  ['meas=300 na=140 glu=90 bun=28 etoh=-1', { error: '请输入实测' }],
]);

cases('delta_gap', [
  ['na=140 cl=106 hco3=20', '14.0', 'ok'],
  ['na=140 cl=106 hco3=20 normAg=10', '14.0', 'high', 'pure HAGMA'],
  ['na=140 cl=100 hco3=19', '21.0', 'high', 'delta：28.0', 'metabolic alkalosis cue'],
  ['na=140 cl=102 hco3=12', '26.0', 'high'],
  ['na=140 cl=86 hco3=24', '30.0', 'high', 'metabolic alkalosis cue'],
  ['na=140 cl=100 hco3=25', '15.0', 'warn'],
  ['na=140 cl=110 hco3=10', '20.0', 'high', 'HAGMA + NAGMA'],
  ['na=140 cl=113 hco3=15', '12.0', 'warn', 'AG near normal with low'],
  ['na=140 cl=113', { error: '请输入 Na' }],
]);

cases('urine_osm_gap', [
  ['uosm=500 una=40 uk=30 urea=200 gluc=50', '160', 'warn', 'Uosm：340'],
  ['uosm=500 una=40 uk=30 urea=200 urea_mode=bun_mg', '289', 'warn'],
  ['uosm=500 una=40 uk=30 urea=200 gluc_mode=mg gluc=360', '140', 'high'],
  ['uosm=740 una=40 uk=30 urea=200', '400', 'ok'],
  ['uosm=500 una=40 uk=30 urea=200 gluc_mode=mg', { error: 'glucose mg/dL or' }],
]);

cases('bicarb_space', [
  ['hco_now=10 hco_goal=15 wt=70', '231', 'info', '46.2 L', '175 mEq'],
  ['hco_now=13 hco_goal=15 wt=1.2', '1.4', 'info', '1.2 mEq'],
  ['hco_now=15 hco_goal=15 wt=70', { error: 'should exceed' }],
]);
