/*
 * Checks the ratios at their band limits, the refused units and the cautions for low oxygen.
 * Several cases show a rounded value that looks equal to a limit although the exact value lies
 * beside it, which proves that the level comes from the unrounded number.
 */
import { testing } from '#/tools/kit/testing';
import { OXYGENATION_INDICES } from './oxygenationIndices';

const { cases } = testing(OXYGENATION_INDICES);

// 120.16 on 40 % is 300.4, shown as 300 but still above the limit. 57 on 57 % must count as
// exactly 100, even if the binary division ends slightly above it.
cases('pf_ratio', [
  ['pao2=120.16 fio2=40', 300, 'ok'],
  ['pao2=120 fio2=40', 300, 'info'],
  ['pao2=55 fio2=21', 262, 'warn', '注意：低氧'],
  ['pao2=55 fio2=33', 167, 'warn', '注意：低氧'],
  ['pao2=58 fio2=50', 116, 'warn', /116mmHg\n柏林分级/],
  ['pao2=70 fio2=35', 200, 'warn'],
  ['pao2=57 fio2=57', 100, 'high'],
  ['pao2=80 fio2=0.4', { error: '请按百分数填写' }],
  ['pao2=80', { error: '请填写 PaO₂ 与 FiO₂' }],
]);

cases('berlin_ards', [
  ['pf=300.1', '不符合 ARDS 氧合标准', 'ok'],
  ['pf=300', '轻度 ARDS', 'warn', '27%'],
  ['pf=200', '中度 ARDS', 'high', '32%'],
  ['pf=100', '重度 ARDS', 'high', '45%'],
  ['pf=0', { error: '请填写' }],
]);

cases('oxygenation_index', [
  ['map=7 fio2=50 pao2=100', 3.5, 'ok'],
  ['map=8 fio2=50 pao2=100', 4, 'info'],
  ['map=16 fio2=50 pao2=100', 8, 'warn'],
  ['map=16 fio2=100 pao2=100', 16, 'high'],
  ['map=16 fio2=1 pao2=100', { error: '请按百分数填写' }],
  ['map=16 fio2=60 pao2=0', { error: '请填写 MAP' }],
]);

// 97.52 / 0.8 / 25 is 4.876, which is shown as 4.88 but stays in the middle band.
cases('rox', [
  ['spo2=97.6 fio2=80 rr=25', 4.88, 'info'],
  ['spo2=97.52 fio2=80 rr=25', 4.88, 'warn'],
  ['spo2=80 fio2=40 rr=20', 10, 'warn', /先处理低氧并评估插管.*，本比值此时不可靠\nROX/],
  ['spo2=77 fio2=80 rr=25', 3.85, 'warn'],
  ['spo2=90 fio2=80 rr=30', 3.75, 'high'],
  ['spo2=90 fio2=0.8 rr=30', { error: '请按百分数填写' }],
]);

// Fields answered `na` leave the divisor: (2 + 3) / 2 = 2.5 and (2 + 3 + 3) / 3 = 2.67.
cases('murray_lis', [
  ['*=0', '0', 'ok'],
  ['*=0 cxr=1', '0.25', 'warn'],
  ['*=na cxr=2 pf=3', '2.5', 'warn', '2/4'],
  ['*=3 cxr=2 comp=na', '2.67', 'high'],
  ['*=na', { error: '至少计入一个' }],
]);

// An FiO₂ of 1 means pure oxygen here, not 1 %, and 20 is refused as less than room air.
cases('sf_ratio', [
  ['spo2=94 fio2=40', '235', 'warn', 'FiO₂ used：0.40'],
  ['spo2=93.84 fio2=0.4', '235', 'high'],
  ['spo2=94.5 fio2=0.3', '315', 'ok'],
  ['spo2=80 fio2=0.21', '381', 'warn', /本比值此时不可靠\nFiO₂ used：0.21\nS/],
  ['spo2=90 fio2=1', '90', 'high'],
  ['spo2=97 fio2=1', '97', 'high'],
  ['spo2=100 fio2=1', '100', 'warn', 'SpO₂ >97%：S/F 不可靠，请用 P/F'],
  ['spo2=98 fio2=0.21', '467', 'info', 'S/F 不可靠'],
  ['spo2=94 fio2=20', { error: 'FiO₂ 应为' }],
  ['spo2=100.5 fio2=21', { error: '≤100%' }],
]);

cases('osi', [
  ['fio2=0.5 map=15 spo2=100', '7.5', 'warn'],
  ['fio2=40 map=15 spo2=50', '12.0', 'high'],
  ['fio2=40 map=0 spo2=92', '0.0', 'ok'],
  ['fio2=21 map=10 spo2=80', '2.6', 'warn', '注意：SpO₂ <88%'],
  ['fio2=40 map=8 spo2=88', '3.6', 'ok'],
  ['fio2=0.5 map=12 spo2=92', '6.5', 'info', 'mild PARDS'],
  ['fio2=0.5 map=9 spo2=90', '5.0', 'info'],
  ['fio2=101 map=12 spo2=92', { error: 'FiO₂ 应为' }],
]);
