/*
 * Runs the eight pneumonia scores on short answer strings and checks the value, level and lines of
 * each result. A pair with * answers the questions that offer that code, and later pairs replace
 * earlier ones. Many cases sit right on a limit, or show an emergency sign lifting a low level to
 * warn.
 */
import { testing } from '#/tools/kit/testing';
import { PNEUMONIA_SEVERITY } from './pneumoniaSeverity';

const { cases } = testing(PNEUMONIA_SEVERITY);

// Yes/no questions left out count as no, so conf=1 alone gives 1 point.
cases('crb65', [
  ['*=0', 0, 'ok'],
  ['conf=1', 1, 'warn'],
  ['*=1 conf=0', 3, 'high'],
]);

// Totals of 130 and 131 hold the limit between IV and V. In the 0.1% case the explanation follows
// the mortality directly: acidosis lifted the level, so the outpatient advice must be gone.
cases('psi', [
  ['age=70 sex=M', 'II 级', 'ok', '0.6%'],
  ['age=70.5 sex=M', 'III 级', 'info', '总分：71 分'],
  ['age=50 sex=M bun=1', 'I 级', 'ok', '总分：70 分', '处置参考：门诊'],
  ['age=50 sex=M ph=1', 'I 级', 'warn', '注意：酸血症', /死亡\(约\)：0.1%\nI 级/],
  ['age=40 sex=M rr=1', 'II 级', 'warn', '注意：呼吸 ≥30 次/分'],
  ['age=50 sex=M chf=1', 'II 级', 'ok'],
  ['age=55 sex=F', 'II 级', 'ok', '总分：45 分'],
  ['age=80 sex=M neo=1 na=1', 'IV 级', 'warn'],
  ['age=81 sex=M neo=1 na=1', 'V 级', 'high'],
  ['*=1 age=60 sex=M', 'V 级', 'high', '总分：345 分'],
  ['age=80 sex=M pao2=1', 'III 级', 'warn', '注意：低氧'],
  ['age=81 sex=M pao2=1', 'IV 级', 'warn', /处置参考：住院$/m],
  ['age=30 sex=M sbp=1', 'II 级', 'warn', '注意：收缩压低'],
  ['age=70 sex=M ams=1', 'III 级', 'warn', '注意：新发意识改变'],
  ['age=71 sex=M sbp=1', 'IV 级', 'warn', /^PSI.*\n注意：收缩压低.*\n总分.*\n.*\n处置参考：住院$/m],
  ['age=45 sex=M ph=1 bun=1 na=1', 'I 级', 'warn', '115 分', '不宜仅凭 I 级门诊治疗'],
  ['age=60', { error: '请填写年龄与性别' }],
]);

// At 50 years, a rate of 25 and an SpO₂ of 93 give 1 + 2 = 3 points. At 51 the same values give 0.
cases('smartcop', [
  ['age=50 rr=25 oxytype=spo2 oxyval=93', 3, 'warn', '≤50 岁档'],
  ['age=51 rr=25 oxytype=spo2 oxyval=93', 0, 'ok'],
  ['age=50 rr=20 oxytype=pf oxyval=333 multi=1 alb=1', 2, 'ok'],
  ['age=50 rr=20 oxytype=pf oxyval=333 sbp=1', 2, 'warn', '注意：收缩压低'],
  ['age=40 rr=20 oxytype=spo2 oxyval=93', 2, 'ok'],
  ['age=40 rr=20 oxytype=spo2 oxyval=89', 2, 'warn', '注意：低氧'],
  ['age=70 rr=30 oxytype=pao2 oxyval=80', 1, 'warn', '注意：呼吸 ≥30 次/分'],
  // A result that says "low oxygen" doesn't also ask the doctor to measure the oxygen.
  ['age=70 rr=32 oxytype=spo2 oxyval=88', 3, 'warn', /注意：低氧.*\n分层/],
  ['age=70 rr=30 oxytype=pao2 oxyval=59 ph=1', 5, 'high', '分层：高危'],
  ['*=1 age=70 rr=30 oxytype=pf oxyval=249', 11, 'high', '分层：极高危'],
  ['age=70 rr=30 oxyval=90', { error: '请填写年龄' }],
]);

// The oxygenation question offers 0 and 2 but not 1, so *=1 alone leaves it open and expects the
// error.
cases('cpis', [
  ['*=1 oxy=0 temp=2', 6, 'info'],
  ['*=1 oxy=2', 7, 'high'],
  ['*=1', { error: '请完成各项' }],
]);

cases('adrop', [
  ['*=0', 0, 'ok'],
  ['age=1 dehydration=1', 2, 'warn'],
  ['*=0 pressure=1', 1, 'warn', '如已休克'],
  ['*=1 age=0 pressure=0', 3, 'high', '/5 · 重度'],
  ['*=1 age=0', 4, 'high', '/5 · 极重度'],
]);

cases('mulbsta', [
  ['*=0 multi=5', '5', 'ok'],
  ['*=0 lymph=4 age=2', '6', 'warn'],
  ['*=0 *=4 smoke=3b', '11', 'warn'],
  ['*=0 *=4 htn=2 age=2', '12', 'high'],
  ['*=0 multi=5 lymph=4 smoke=2', '11', 'warn'],
  [{ multi: '5', lymph: '4', bact: '0', smoke: '3', htn: '0', age: '0' }, { error: '请完成全部' }],
]);

// With rr=9 the caution lifts the level to warn, but the classification stays "Not severe" because
// 9 is below 10.
cases('scap', [
  ['*=0 bun=5', '5', 'ok', 'Not severe'],
  ['*=0 rr=9', '9', 'warn', '注意：呼吸 ≥30 次/分', 'Not severe'],
  ['*=0 o2=6', '6', 'warn', '注意：低氧'],
  ['*=0 ams=5', '5', 'warn', '注意：新发意识改变'],
  ['*=0 sbp=11', '11', 'high', 'major criterion present'],
  ['*=0 age=5 xr=5', '10', 'high', 'Severe — minor'],
]);

cases('smart_cop', [
  ['*=0 m=1 a=1', '2 分', 'info', '常规病房处理'],
  ['*=0 s=2', '2 分', 'warn', '注意：收缩压低', /低危（IRVS 风险低）\n说明/],
  ['*=0 o=2', '2 分', 'warn', '注意：低氧'],
  ['*=0 s=2 m=1', '3 分', 'warn', /3 分\n注意：收缩压低.*\n分级/],
  ['*=0 *=1', '5 分', 'high', '约 1/3'],
  ['*=0 *=1 p=2', '7 分', 'high', '约 2/3'],
  ['*=1', { error: '请完成 8 项' }],
]);
