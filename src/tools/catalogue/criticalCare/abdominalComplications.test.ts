import { testing } from '#/tools/kit/testing';
import { ABDOMINAL_COMPLICATIONS } from './abdominalComplications';

const { cases } = testing(ABDOMINAL_COMPLICATIONS);

cases('stress_ulcer', [
  ['coag=yes aki=yes', '建议预防', 'warn', '符合指征（主要：凝血障碍）'],
  ['sepsis=yes aki=yes', '建议预防', 'warn', '符合指征（【待更新】：脓毒症、AKI/RRT）'],
  ['liver=yes shock=yes other=yes', '建议预防', 'warn', '（主要：慢性肝病、休克）'],
  ['*=no sepsis=yes', '不建议', 'ok'],
  ['*=no shock=yes', '建议预防', 'warn', '主要：休克'],
  ['*=no other=yes', '个体化评估', 'warn', '神经重症'],
]);

cases('iah_acs', [
  ['iap=11.9', '正常/无 IAH（IAP<12）', 'ok', /IAP<12）\n处理方向/],
  ['iap=15', 'IAH I 级（12–15）', 'warn'],
  ['iap=20 organ=yes map=75.3', 'IAH II 级（16–20）', 'warn', '= 55.3 mmHg'],
  ['iap=25', 'IAH III 级（21–25）', 'high'],
  ['iap=25.1', 'IAH IV 级（>25）', 'high'],
  ['iap=21 organ=yes', 'ACS', 'high', '剖腹减压'],
  ['map=75', { error: '请填写腹内压' }],
]);
