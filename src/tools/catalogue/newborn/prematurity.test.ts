/*
 * Walks each of the three tools along its decision limits, including answers left blank and totals
 * at both ends of the range.
 */
import { testing } from '#/tools/kit/testing';
import { PREMATURITY } from './prematurity';

const { cases } = testing(PREMATURITY);

// Rows go from the gravest stage down. Blood does not alter stage II, and a blank blood answer
// gives IA. Perforation alone is refused, though it would settle the stage.
cases('bell_nec', [
  ['*=yes', 'IIIB 期', 'high'],
  ['*=yes perforation=no', 'IIIA 期', 'high'],
  ['*=no pneumatosis=yes iib=yes', 'IIB 期', 'warn'],
  ['*=no pneumatosis=yes blood=yes', 'IIA 期', 'warn'],
  ['*=no blood=yes', 'IB 期', 'info'],
  ['*=no blood=', 'IA 期', 'info'],
  ['*=no iib=yes', 'IA 期', 'warn', '注意：有门静脉积气或腹水者'],
  ['perforation=yes', { error: '请完成气腹' }],
]);

cases('rop_screen', [
  ['ga=32 bw=2000 oxygen=no', '不需常规筛查', 'ok', /酌情决定\n分期参考.*\n说明/],
  ['ga=31.9 bw=2000', '需筛查', 'warn', '（胎龄<32周）'],
  ['ga=33 bw=1999 oxygen=yes', '需筛查', 'warn', '出生体重<2000g、≥2000g'],
  ['ga=30', { error: '请填写' }],
]);

// 5 + 4.9 gives 27.96 weeks, shown as 28 and named after 28.
cases('ballard', [
  ['neuro=-4 phys=-6', '20 周', 'info', '周（极早早产儿）'],
  ['neuro=5 phys=4.9', '28 周', 'info', '周（早期早产儿）'],
  ['neuro=12 phys=13', '34 周', 'info', '周（晚期早产儿）'],
  ['neuro=16 phys=16.5', '37 周', 'info', '周（足月儿）'],
  ['neuro=25 phys=25', '44 周', 'info', '周（过期产儿）'],
  ['neuro=25 phys=25.5', { error: '总分应在' }],
]);
