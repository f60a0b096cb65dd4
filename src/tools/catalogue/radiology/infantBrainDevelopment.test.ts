import { testing } from '#/tools/kit/testing';
import { INFANT_BRAIN_DEVELOPMENT } from './infantBrainDevelopment';

const { cases } = testing(INFANT_BRAIN_DEVELOPMENT);

cases('brain_myelination', [
  ['site=frontal_wm ageGroup=infant_3_12m', '预期表现见下', 'warn', '判读提示'],
  ['site=subcortical ageGroup=term_3m', '预期表现见下', 'ok', '皮层下白质（中央前后回/中央沟周围） · 新生儿期'],
  ['site=alic ageGroup=infant_12_24m', '预期表现见下', 'ok', /基本完成\n总体方向/],
  ['site=plic', { error: '请选择年龄分组和查看部位' }],
]);
