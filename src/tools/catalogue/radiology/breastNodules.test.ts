/*
 * Checks the card's headline, level and advice for three categories, and the message for a missing
 * choice.
 */
import { testing } from '#/tools/kit/testing';
import { BREAST_NODULES } from './breastNodules';

const { cases } = testing(BREAST_NODULES);

cases('breast_nodule_manager', [
  ['birads=0', 'BI-RADS 0 评估未完成', 'info'],
  ['birads=4a', 'BI-RADS 4A 低度可疑', 'warn', '>2–≤10%'],
  ['birads=4b', 'BI-RADS 4B 中度可疑', 'high', '影像-病理一致性'],
  ['', { error: '请选择 BI-RADS 类别' }],
]);
