import { testing } from '#/tools/kit/testing';
import { HEAD_CT_RULES } from './headCtRules';

const { cases } = testing(HEAD_CT_RULES);

cases('canadian_ct_head', [
  ['*=0', '按规则可暂不 CT', 'ok'],
  ['mech=1', '建议头部 CT', 'warn', '风险)：无', '病变)：有'],
  ['age65=1', '建议头部 CT', 'warn', '风险)：有'],
]);

cases('pecarn', [
  ['age2=lt2 vomit=1 headache=1', '不建议 CT', 'ok'],
  ['age2=lt2 hematoma=1', '观察 vs CT', 'warn'],
  ['age2=ge2 hematoma=1 notnormal=1', '不建议 CT', 'ok'],
  ['age2=ge2 vomit=1', '观察 vs CT', 'warn'],
  ['age2=ge2 ams=1 mech=1', '建议 CT', 'high', '中危特征：有'],
  ['*=0 age2=lt2 mech=1', '观察 vs CT', 'warn'],
  ['ams=1', { error: '请选择年龄段' }],
]);

cases('nexus_ped', [
  ['*=0', '无高危标准', 'ok'],
  ['*=0 vomit=1', 'Not ruled out', 'warn', '1/7'],
  ['*=0 coag=', { error: '请完成全部' }],
]);

cases('new_orleans_head', [
  ['*=0 gcs15=1', '按本规则可不做 CT', 'ok', '0 / 7'],
  ['*=0 gcs15=1 sz=1', '建议头颅 CT', 'warn', '1 / 7'],
  ['*=0', { error: '仅适用于 GCS 15' }],
  ['*=0 ha=', { error: '请完成全部项目' }],
]);

cases('nexus_head', [
  ['*=0', 'Low-risk — CT may be deferred', 'ok', 'criteria：None'],
  ['*=0 coag=1', 'Not low-risk — CT indicated', 'warn', 'criteria：1'],
  ['*=0 coag=', { error: 'NEXUS Head' }],
]);

cases('chip', [
  ['*=0 min_age60=1', 'CT yes', 'warn', '1 / 0'],
  ['*=0 min_age40=1', 'CT no', 'ok', '0 / 1'],
  ['*=0 min_gcs1=1', 'CT advised', 'warn', /注意：GCS 下降.*\nMajor.*\nThe rule/],
  ['*=0 min_age40=1 min_loc=1', 'CT yes', 'warn', '0 / 2'],
  ['*=0 min_fall=', { error: 'Answer all CHIP' }],
]);
