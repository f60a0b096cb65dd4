/*
 * Covers perfusion pressure, herniation and head injury cards, including the errors for incomplete
 * or impossible input.
 */
import { testing } from '#/tools/kit/testing';
import { INTRACRANIAL_PRESSURE } from './intracranialPressure';

const { cases } = testing(INTRACRANIAL_PRESSURE);

// Several rows show a rounded figure whose band comes from the exact one: 121/60 displays 80 but
// counts as above 80, and 49.6 displays 50 but counts as below 50.
cases('cpp', [
  ['sbp=120 dbp=60 icp=10', '70 mmHg', 'ok', '目标范围', '= 80 − 10 = 70'],
  ['sbp=120 dbp=60 icp=0', '80 mmHg', 'ok', '正常偏高'],
  ['sbp=121 dbp=60 icp=0', '80 mmHg', 'info'],
  ['sbp=90 dbp=60 icp=20', '50 mmHg', 'warn', '大致可接受'],
  ['sbp=90 dbp=45 icp=10.4', '50 mmHg', 'high', '过低'],
  ['sbp=140 dbp=80 icp=22', '78 mmHg', 'warn', '临界值'],
  ['sbp=140 dbp=80 icp=25', '75 mmHg', 'high'],
  ['sbp=150 dbp=80 icp=35', '68 mmHg', 'high', 'ICP 35（升高）'],
  ['sbp=79 dbp=80 icp=10', { error: 'DBP 不应' }],
  ['sbp=79 dbp=80', { error: '请填写 SBP' }],
]);

cases('herniation', [
  ['type=central', '中心疝', 'high'],
  ['type=upward', '小脑幕上行疝', 'high', '根本处理是后颅窝减压'],
]);

// The line breaks in the expected text pin down what directly follows the severity line: the care
// advice after a normal CT, the caution after an abnormal one.
cases('tbi_mgmt', [
  ['gcs=13 ct=norm', '轻型（GCS 13–15）', 'info', '）\n处理：观察'],
  ['gcs=14 ct=abn', '轻型（GCS 13–15）', 'warn', '）\nCT 异常：急请神经外科会诊', '处理：住院监护', '\nCT 异常，急请'],
  ['gcs=6 ct=abn', '重型（GCS ≤8）', 'high', 'CT 异常：', 'SBP ≥110 mmHg'],
  ['gcs=9 ct=abn', '中型（GCS 9–12）', 'warn'],
  ['gcs=8.9 ct=norm', '重型（GCS ≤8）', 'high', '也建议监测'],
  ['gcs=3 ct=abn', '重型（GCS ≤8）', 'high', 'ICP 监测指征：ICP 监测指征【待更新】'],
  ['gcs=16', { error: 'GCS 应为' }],
  ['gcs=14', { error: '请选择 CT' }],
]);
