/*
 * Checks the stages, classes and scores of the shock tools, mainly at the values where a result
 * changes.
 */
import { testing } from '#/tools/kit/testing';
import { CARDIOGENIC_SHOCK } from './cardiogenicShock';

const { cases } = testing(CARDIOGENIC_SHOCK);

cases('scai_shock', [
  ['stage=A ca=no', 'Stage A', 'ok', '无心脏骤停'],
  ['stage=E ca=yes', 'Stage E（A）', 'high', '≈67%，'],
  ['stage=A ca=yes', 'Stage A（A）', 'warn', '骤停后昏迷者高于此值'],
  ['stage=C', { error: '请选择分期' }],
]);

// The limits 2.2 and 18 themselves count as normal.
cases('forrester', [
  ['ci=2.2 pcwp=18', 'Class I', 'ok'],
  ['ci=2.2 pcwp=19', 'Class II', 'warn'],
  ['ci=2.0 pcwp=18', 'Class III', 'high', 'CI 2（界值 2.2）↓低灌注'],
  ['ci=2.19 pcwp=18.1', 'Class IV', 'high'],
  ['ci=2', { error: '请填写 CI' }],
]);

// `*` answers all items that offer the value: `*=0 *=2` gives 4 points, because only lactate and
// eGFR have an answer worth 2.
cases('cardshock', [
  ['*=0 lac=1 age=1 acs=1', '3 分', 'info', '处理方向：低危'],
  ['*=0 lac=2 age=1', '3 分', 'warn', '注意：乳酸 >4'],
  ['*=0 *=2', '4 分', 'warn'],
  ['*=1 lac=0 egfr=0', '5 分', 'warn'],
  ['*=1 lac=0', '6 分', 'high'],
]);

cases('mcs_indication', [['type=mech', 'IABP 作为桥接', 'warn']]);
