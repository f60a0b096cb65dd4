/*
 * Checks the three tools for unruptured aneurysms at their limits, including answers that are
 * missing or no longer offered.
 */
import { testing } from '#/tools/kit/testing';
import { UNRUPTURED_ANEURYSM } from './unrupturedAneurysm';

const { cases } = testing(UNRUPTURED_ANEURYSM);

cases('phases_aneurysm', [
  ['population=3', 3, 'ok', '约 0.7%', '人群 P：日本 +3', '大小 S：<7mm +0'],
  ['population=5', 5, 'warn', '约 1.3%'],
  ['size=6 site=2', 8, 'high', '约 3.2%'],
  ['size=10 site=2', 12, 'high', '约 17.8%'],
]);

// The code "1a" scores 1 point, while the older code "1" matches no option and scores 0.
cases('elapss_aneurysm', [
  ['location=0', 0, 'ok', '部位 L：ICA/ACA/Acom 0', '有 SAH 史 0'],
  ['size=4', 4, 'ok', '较低生长风险'],
  ['location=5', 5, 'warn', '5 年生长风险 >10%'],
  ['size=10', 10, 'warn'],
  ['size=13 population=7', 20, 'high'],
  ['*=1 age=6 location=5 population=7 size=22 shape=4', 45, 'high', '45分 · '],
  ['earlier_sah=1 location=3 age=4 size=4 shape=0', 12, 'warn', '年龄 A：76–80 岁 +4', '总分 ≥5 时'],
  ['age=1a', 1, 'ok', '61–65 岁 +1'],
  [{ age: '1' }, 0, 'ok', '年龄 A：未选'],
]);

// 3.99 / 2.5 is 1.596: it is shown as 1.60 but isn't marked as high. 4.8 / 3 must count as exactly
// 1.6.
cases('chinese_small_aneurysm', [
  ['height=4 neck=2.5 vessel=2', 2, 'high', /1\.60.*⚠ 高/],
  ['height=4.8 neck=3', 1, 'warn'],
  ['height=3.99 neck=2.5', 0, 'ok', /1\.60（.*高危）\n/],
  ['htn=1', 0, 'warn', '以临床因素为主'],
  ['location=ica', 0, 'ok', '附加临床因素：无'],
]);
