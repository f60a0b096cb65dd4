/*
 * Checks the headline, alert level and selected wording of the two lung emergency cards, one set
 * of answers at a time.
 */
import { NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { testing } from '#/tools/kit/testing';
import { RESPIRATORY_EMERGENCIES } from './respiratoryEmergencies';

const { cases } = testing(RESPIRATORY_EMERGENCIES);

cases('hemoptysis', [
  ['grade=mod', '中量咯血', 'warn'],
  ['grade=massive', '大咯血（急症）', 'high', '患侧卧位（出血侧在下）'],
]);

// The last row gives only the start of the real message, so error texts are matched in part.
cases('pneumothorax', [
  ['type=tension', '张力性气胸：立即减压', 'high', '穿刺减压'],
  ['type=psp feat=min', '保守观察', 'info', '门诊随访'],
  ['type=psp feat=sympt', '抽气或引流', 'warn', '针吸抽气'],
  ['type=ssp feat=min', '住院观察', 'warn', '收住院、给氧、观察', '治疗基础肺病'],
  ['type=ssp feat=sympt', '住院 + 胸腔引流', 'warn', '通常置胸腔引流管', NOTICE_THRESHOLDS_HIDDEN],
  ['type=psp', { error: '请选择症状' }],
]);
