/*
 * Runs the three treatment tools on answers written as field=value pairs and checks the headline,
 * the level and pieces of the result text. A case with an error object expects a refusal instead
 * of a result.
 */
import { testing } from '#/tools/kit/testing';
import { AIRWAY_DISEASE_TREATMENT } from './airwayDiseaseTreatment';

const { cases } = testing(AIRWAY_DISEASE_TREATMENT);

cases('asthma_gina', [
  ['sym=s1 track=t1', '第 1 步', 'ok', '首选方案：按需低剂量'],
  ['sym=s2 track=t2', '第 2 步', 'ok', '缓解药：SABA 或 ICS-SABA'],
  ['sym=s3 track=t2', '第 3 步', 'info', '低剂量 ICS-LABA 维持'],
  ['sym=s4 track=t1', '第 4 步', 'warn', '首选方案：中剂量'],
  ['sym=s5 track=t1', '第 5 步', 'high', '高剂量 ICS-LABA（MART）'],
  ['sym=s5', { error: '请选择症状水平与缓解药路径' }],
]);

cases('asthma_exacerbation', [
  ['severity=mild', '轻-中度：可门诊/社区处理', 'info', /SpO₂【待更新】（成人）\n注意/],
  ['severity=severe', '重度：急诊处理', 'warn', '升级：初始治疗'],
  ['severity=life', '危及生命：急诊/ICU，准备气管插管与机械通气', 'high', '升级：静脉硫酸镁'],
  ['', { error: '请选择发作严重度' }],
]);

cases('aecopd', [
  ['dyspnea=1 sputum_vol=1 ph=7.35', '暂不推荐', 'info', '主症 2/3：不满足', '时启用 NIV'],
  ['sputum_purulent=1', '暂不推荐', 'info'],
  ['dyspnea=1 sputum_purulent=1 ph=7.34', '有指征，建议使用', 'warn', '无铜绿危险因素', '疗程【待更新】', 'NIV 失败'],
  ['vent=1 pseudomonas=1', '有指征，建议使用', 'high', '主症 0/3：满足', '环丙沙星'],
  ['dyspnea=1 sputum_vol=1 vent=0 ph=7.24', '暂不推荐', 'warn', /暂不推荐\n注意：pH <7.35/, 'SpO₂【待更新】'],
]);
