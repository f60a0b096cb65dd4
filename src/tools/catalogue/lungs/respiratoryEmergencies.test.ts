import { NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { testing } from '#/tools/kit/testing';
import { RESPIRATORY_EMERGENCIES } from './respiratoryEmergencies';

const { cases } = testing(RESPIRATORY_EMERGENCIES);

cases('hemoptysis', [
  ['grade=mod', '中量咯血', 'warn'],
  ['grade=massive', '大咯血（急症）', 'high', '患侧卧位（出血侧在下）'],
]);

cases('pneumothorax', [
  ['type=tension', NOTICE_THRESHOLDS_HIDDEN, 'high', '穿刺减压'],
  ['type=psp feat=min', NOTICE_THRESHOLDS_HIDDEN, 'info'],
  ['type=psp feat=sympt', NOTICE_THRESHOLDS_HIDDEN, 'warn', '胸腔引流'],
  ['type=ssp feat=min', NOTICE_THRESHOLDS_HIDDEN, 'warn', '治疗基础肺病'],
  ['type=psp', { error: '请选择症状' }],
]);
