/*
 * Runs the three fetal tools on short input strings and compares the headline value, the level and
 * fragments of the output, or the refusal. Several rows sit right at a limit, and others leave out
 * a measurement so that a different formula is chosen.
 */
import { testing } from '#/tools/kit/testing';
import { FETAL_MEASUREMENTS } from './fetalMeasurements';

const { cases } = testing(FETAL_MEASUREMENTS);

cases('efw_hadlock', [
  ['bpd=9 hc=32 ac=30 fl=6.5', 2396, 'info', '2216 ~ 2575 g'],
  ['bpd=9 hc=32 ac=60.1 fl=6.5', { error: '数值偏大' }],
  ['bpd=9 hc=320 ac=30 fl=6.5', { error: '数值偏大' }],
  ['bpd=9 hc=32 ac=30', { error: '请填写 BPD' }],
]);

// The row with `ga=22.64` meets the two-week limit exactly: an AC of 20 cm gives 8.14 + 15.06 +
// 1.44 = 24.64 weeks.
cases('fetal_biometry', [
  [
    'bpd=80 hc=290 ac=260 fl=55',
    '30周1天',
    'info',
    /1512 g.*Hadlock4.*\nBPD.*32周1天\nHC.*32周0天\nAC.*30周1天\nFL.*29周0天\n孕周方程/,
  ],
  ['hc=290 ac=260 fl=55', '30周0天', 'info', '（HC+AC+FL）', '1506 g（1 SD 约 7.5%，Hadlock3'],
  ['bpd=80 ac=260 fl=55', '30周3天', 'info', '可用参数均值', '1522 g（1 SD 约 7.5%，Hadlock2'],
  ['ac=200 fl=55', '26周6天', 'warn', '落后约 4.4 周', '969 g（1 SD 约 7.5%，Hadlock1'],
  ['ac=300 fl=55 ga=31.5', '31周3天', 'warn', '超前约 4.9 周', '临床孕周：0 周', '基本相符'],
  ['bpd=0 ac=200 ga=22.64', '24周4天', 'warn', '+2 周', '差值≥2 周'],
  ['bpd=11', { error: '数值偏小' }],
  ['ga=28', { error: '请至少填写一项' }],
]);

cases('fetal_measure_ref', [
  ['ga=9 gad=7 val=9.9', '正常范围 (<10 mm)', 'ok'],
  ['ga=28 val=10', '脑室扩张·轻度 (10–12 mm)', 'warn'],
  ['ga=28 val=15', '脑室扩张·中度 (13–15 mm)', 'high'],
  ['ga=28 val=15.1', '脑室扩张·重度 (>15 mm)', 'high'],
  ['ga=42 gad=1 val=8', { error: '孕周超出' }],
  ['ga=28 val=40.1', { error: '实测值超出' }],
]);
