import { testing } from '#/tools/kit/testing';
import { JAUNDICE_THRESHOLDS } from './jaundiceThresholds';

const { cases } = testing(JAUNDICE_THRESHOLDS);

cases('neonatal_bili', [
  ['ga=37.9 hours=48', '用『无危险因素』曲线', 'info', '→ 图 2', /→ 换血\n/],
  ['ga=38 hours=48 tsb=15', '用『无危险因素』曲线', 'info', '按胎龄 ≥38 周', '当前 TSB=15 mg/dL'],
  ['ga=38 hours=48 tsb=25', '用『无危险因素』曲线', 'high', '注意：TSB ≥25 mg/dL'],
  ['ga=39 hours=25 tsb=24', '用『无危险因素』曲线', 'warn', '注意：胆红素上升过快：查溶血'],
  ['ga=39 hours=48 tsb=17', '用『无危险因素』曲线', 'warn', '注意：胆红素上升过快'],
  ['ga=39 hours=48 tsb=16.9', '用『无危险因素』曲线', 'info'],
  ['ga=35 hours=72 tsb=22.9 risk=yes', '用『有危险因素』曲线', 'warn', '注意：胆红素上升过快'],
  ['ga=39 hours=72 tsb=19 risk=yes', '用『有危险因素』曲线', 'warn'],
  ['ga=37.9 hours=72 tsb=18.9', '用『无危险因素』曲线', 'info'],
  ['ga=39 hours=24 tsb=12', '用『无危险因素』曲线', 'warn', '注意：生后 24h 内'],
  ['ga=39 hours=48 risk=yes', '用『有危险因素』曲线', 'info', '小时龄 → 图 3（有额外危险因素）。注意'],
  ['ga=32 hours=48', '不适用（胎龄 <35 周）', 'info', '不可套用'],
  ['ga=39 hours=72', '用『无危险因素』曲线', 'info', /①.*；② .*升级治疗阈值.*；③/],
  ['ga=38', { error: '请填写' }],
]);

cases('rebound_bili', [
  ['ga38=0 diff=2', '2.5', 'ok', '-8.60'],
  ['ga38=0 diff=0', '5.5', 'warn', 'score：0.00'],
  ['ga38=1 diff=2', '10.2', 'high', '6.90'],
  ['diff=2', { error: 'Select GA band' }],
]);
