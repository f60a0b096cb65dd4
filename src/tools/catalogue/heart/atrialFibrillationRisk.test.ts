/*
 * Pins scores, levels and quoted risks for the eight atrial fibrillation tools, chiefly where one
 * point changes the band.
 */
import { testing } from '#/tools/kit/testing';
import { ATRIAL_FIBRILLATION_RISK } from './atrialFibrillationRisk';

const { cases } = testing(ATRIAL_FIBRILLATION_RISK);

// Setting every history item leaves 8 points for a man of 75 and 9 for a woman, the two ends of
// the risk table's dip.
cases('cha2ds2vasc', [
  ['age=64.9 sex=M', 0, 'ok', '0.2%', '卒中风险低'],
  ['age=65 sex=M', 1, 'info'],
  ['age=55 sex=M htn=1', 1, 'info', '男性 1 分应考虑抗凝'],
  ['age=40 sex=F', 1, 'info'],
  ['age=75 sex=M', 2, 'warn', '估计年卒中风险：2.2%'],
  ['*=1 age=75 sex=M', 8, 'warn', '10.8%'],
  ['*=1 age=75 sex=F', 9, 'warn', '12.2%'],
  ['age=70', { error: '请填写年龄与性别' }],
]);

cases('hasbled', [
  ['htn=1', 1, 'info', '低危'],
  ['htn=1 inr=1', 2, 'warn'],
  ['htn=1 inr=1 elderly=1', 3, 'high'],
  ['*=1', 9, 'high'],
]);

// `*=1 *=2` picks the highest answer of each item: four single points plus 2 for stroke, 6 in all.
cases('chads2', [
  ['*=0', 0, 'ok', '1.9%（低危）'],
  ['dm=1', 1, 'warn'],
  ['stroke=2', 2, 'high', '约 4.0%'],
  ['*=1 *=2', 6, 'high', '约 18.2%'],
]);

cases('orbit', [
  ['hb=2', 2, 'ok'],
  ['*=1', 3, 'warn', '大出血 约 4.7/100 人年'],
  ['*=2', 4, 'high'],
]);

cases('atria', [
  ['anemia=3', 3, 'ok'],
  ['*=1 age=2', 4, 'warn'],
  ['renal=3 age=2', 5, 'high', '大出血 约 5.8%/年'],
]);

// Age 65 must outrank vascular disease.
cases('chads65', [
  ['age65=1 vasc=1', 'OAC 评估路径', 'high'],
  ['*=0 htn=1', 'OAC 评估路径', 'high', 'stroke)：1'],
  ['vasc=1', '抗血小板评估路径', 'warn'],
  ['*=0', '未纳入抗栓路径', 'ok'],
]);

cases('same_tt2r2', [
  ['sex=1', '1', 'ok'],
  ['tobacco=2', '2', 'warn'],
  ['*=1 *=2', '8', 'warn'],
]);

// `*=0` answers every item first; later entries override single ones.
cases('doac_score', [
  ['*=0 age=3', '3', 'ok', 'Very low'],
  ['*=0 age=5', '5', 'ok', 'Low (4–5)'],
  ['*=0 age=5 dm=1', '6', 'warn', 'Moderate'],
  ['*=0 age=5 bleed=3', '8', 'warn', 'High (8–9)'],
  ['*=0 age=5 bleed=3 liver=2', '10', 'high'],
]);
