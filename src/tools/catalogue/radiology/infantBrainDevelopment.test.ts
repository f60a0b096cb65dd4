import { testing } from '#/tools/kit/testing';
import { INFANT_BRAIN_DEVELOPMENT } from './infantBrainDevelopment';

const { cases } = testing(INFANT_BRAIN_DEVELOPMENT);

cases('brain_myelination', [
  ['site=frontal_wm ageGroup=infant_3_12m', '预期 T1：约10–13月龄逐渐出现', 'warn', '判读提示'],
  ['site=brainstem ageGroup=preterm', '预期 T1：背侧脑干28周前已可见信号改变', 'ok', /^脑干.* · 早产儿/],
  ['site=alic ageGroup=infant_12_24m', '预期 T1：成熟', 'ok', /基本完成\n总体方向/],
  ['site=plic', { error: '请选择年龄分组和查看部位' }],
]);
