/*
 * Checks the three spine tools, including values on band limits and on the 5° progression limit,
 * and the error when no item has a value.
 */
import { testing } from '#/tools/kit/testing';
import { SPINAL_ALIGNMENT } from './spinalAlignment';

const { cases } = testing(SPINAL_ALIGNMENT);

// A prior angle of 11.4 against 16.4 must count as a full 5°, while 15.4 against 20 is 4.6°, shown
// as +5° but still within measurement error.
cases('cobb_scoliosis', [
  [
    'cobb=25 age=10 risser=2',
    '25',
    'warn',
    'Cobb 角：25 ° → 25–45°：中度',
    '(25 − 3×2) / 10 = 1.90',
    '支具：符合',
    'Cobb 角 25°（中度，生长期（Risser 0–2）考虑支具）。阈值',
  ],
  ['cobb=9 prior=3', '9', 'warn', '+6°：超过测量误差，真实进展', '均在正常范围'],
  ['cobb=16.4 prior=11.4', '16.4', 'warn', '真实进展'],
  ['cobb=20 prior=15.4', '20', 'info', '+5°：<5°'],
  ['cobb=99.96 prior=105', '100', 'high', '-5°：超过测量误差，真实改善'],
  ['prior=22', { error: '至少填写' }],
]);

cases('spinopelvic_alignment', [
  ['pi=55 pt=24', '24', 'warn', 'SS：31 ° → <35°', '45–65°'],
  ['pi=55 pt=24 ll=30 sva=100', '25', 'high', 'PI − LL：25°'],
  ['pi=55 pt=10 ss_in=40', '10', 'warn', 'PT + SS = 50° 与 PI 55° 相差 >3°'],
  ['pi=55', { error: '至少填写' }],
]);

cases('spondylolisthesis_slip', [
  ['d=12 w=42', '28.6', 'warn'],
  ['d=42 w=42', '100', 'high', '完全滑脱'],
  ['d=12 w=0', { error: '至少填写' }],
  ['d=10 w=40', '25', 'info', '≤25%'],
  ['d=20 w=40', '50', 'warn', '：II 度'],
  ['d=30 w=40', '75', 'high', '：III 度'],
]);
