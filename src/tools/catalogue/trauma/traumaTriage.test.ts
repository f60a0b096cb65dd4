/*
 * Checks the weighted trauma score on both sides of its coding limits, such as systolic 89 and
 * 89.5, and the neck vessel screen for signs, risk factors, neither, and a form with one answer
 * left blank.
 */
import { testing } from '#/tools/kit/testing';
import { TRAUMA_TRIAGE } from './traumaTriage';

const { cases } = testing(TRAUMA_TRIAGE);

cases('rts', [
  ['gcs=15 sbp=89.5 rr=29', '7.84', 'ok', '分诊）：12'],
  ['gcs=13 sbp=120 rr=5', '6.97', 'warn'],
  ['gcs=9 sbp=89 rr=0', '5.01', 'warn'],
  ['gcs=6 sbp=76 rr=30', '4.94', 'warn'],
  ['gcs=4 sbp=76 rr=30', '4.01', 'warn'],
  ['gcs=12 sbp=0 rr=10', '3.97', 'high'],
  ['gcs=3 sbp=50 rr=9', '2.05', 'high', 'GCS=0、SBP=2、RR=2'],
  ['gcs=15 sbp=80 rr=22', '7.11', 'warn', '分诊）：11'],
  ['gcs=16 sbp=120 rr=16', { error: 'GCS 应在' }],
]);

cases('bcvi', [
  ['signs=1 risk=0', '建议颈部 CTA', 'high', '急行影像'],
  ['signs=0 risk=1', '建议颈部 CTA', 'warn', '颅脑损伤合并胸部损伤', '上位肋骨骨折'],
  ['*=0', '暂不需筛查', 'ok', /\n意义.*\n说明/],
  ['signs=1', { error: '请完成两项' }],
]);
