/*
 * Checks the seven tools for subarachnoid haemorrhage at the points where their grade, level or
 * advice changes, and the errors for blank or impossible answers.
 */
import { testing } from '#/tools/kit/testing';
import { SUBARACHNOID_HAEMORRHAGE } from './subarachnoidHaemorrhage';

const { cases } = testing(SUBARACHNOID_HAEMORRHAGE);

// A single positive item is enough to lose the negative result, and a single blank one gives an
// error.
cases('ottawa_sah', [
  ['*=0', '规则阴性', 'ok', '0 / 6'],
  ['*=0 flexion=1', '不能排除，需进一步检查', 'high', '1 / 6'],
  ['*=0 neck=', { error: '请完成各项' }],
]);

cases('hunt_hess', [
  ['grade=2', 'Ⅱ 级', 'info'],
  ['grade=3', 'Ⅲ 级', 'warn'],
  ['grade=4', 'Ⅳ 级', 'high', '预后：差'],
]);

// Covers both ends of the bands: 7 is the lowest GCS for IV, 6 the highest for V. A decimal is
// cut, not rounded, so 14.7 counts as 14.
cases('wfns', [
  ['gcs=15 deficit=1', 'I 级', 'ok', '运动障碍：有'],
  ['gcs=14.7 deficit=0', 'II 级', 'warn', 'GCS：14'],
  ['gcs=13 deficit=1', 'III 级', 'warn'],
  ['gcs=7 deficit=0', 'IV 级', 'high'],
  ['gcs=6 deficit=0', 'V 级', 'high'],
  ['gcs=16', { error: '3–15' }],
  ['gcs=14', { error: '请选择有无运动障碍' }],
]);

cases('modified_fisher', [
  ['g=0', '0 级', 'info', '：很低'],
  ['g=2', '2 级', 'warn'],
  ['g=3', '3 级', 'high', '：较高'],
  ['g=', { error: '请选择 CT 表现' }],
]);

cases('fisher', [
  ['g=3', '3', 'high', 'Highest classic'],
  ['g=4', '4', 'warn'],
  ['g=', { error: '请选择 Fisher' }],
]);

// WFNS 4 gives Red even with the low Fisher grade 1.
cases('vasograde', [
  ['wfns=2 mf=2', 'Green', 'ok'],
  ['wfns=3 mf=2', 'Not classified', 'warn', 'outside the published Green'],
  ['wfns=3 mf=3', 'Yellow', 'warn'],
  ['wfns=4 mf=1', 'Red', 'high'],
  ['wfns=4', { error: '请选择 WFNS' }],
]);

// Here dci=1 leaves the aneurysm question unanswered, which counts as not yet treated.
cases('sah_management', [
  [
    'dci=1',
    '尽早处理动脉瘤 + 尼莫地平',
    'high',
    '处理动脉瘤（紧急）：',
    /症状性 DCI.*\n注意：动脉瘤处理前不诱导高血压/,
  ],
  ['*=1', '尼莫地平 + DCI 升压', 'high', '动脉瘤已处理：', /血管成形）\n避免/],
  ['aneurysm_secured=1 hydrocephalus=1', '尼莫地平 + 脑室引流', 'high'],
  ['aneurysm_secured=1', '尼莫地平 + 支持', 'high'],
]);
