/*
 * Checks both circulation calculators just below and at or above their thresholds, and checks
 * which advice lines appear.
 */
import { testing } from '#/tools/kit/testing';
import { CIRCULATORY_SUPPORT } from './circulatorySupport';

const { cases } = testing(CIRCULATORY_SUPPORT);

// The pattern for MAP 70 without a drug demands that the medication line directly follows the next
// step, which proves that no steroid line came between.
cases('vasopressor', [
  ['map=64.9 current=ne', '64.9 mmHg（未达标）', 'high', '下一步：加用血管加压素', '激素：'],
  ['map=65 current=ne cardiac=yes', '65 mmHg（达标）', 'ok', '下一步：已达标', '合并心功能不全：'],
  ['map=70 current=none', '70 mmHg（达标）', 'ok', /下一步：去甲肾上腺素一线.*\n用药提示/],
  ['map=50 current=ne_vaso', '50 mmHg（未达标）', 'high', '下一步：加用肾上腺素'],
  ['map=60', { error: '请选择当前' }],
]);

cases('fluid_responsiveness', [
  ['method=plr val=10 cond=no', '有反应性', 'info'],
  ['method=bolus val=9.9', '无反应性', 'ok'],
  ['method=ppv_svv val=13', '无反应性', 'ok'],
  ['method=ppv_svv val=13.1', '有反应性', 'info'],
  ['method=ppv_svv val=20 cond=no', '不可靠', 'info'],
  ['method=ppv_svv cond=no', { error: '请填写数值' }],
]);
