/*
 * Runs topic selections through the three resuscitation cards and pins headline, level and key
 * warning texts, so that an edit can't silently drop a drug prohibition or a shock instruction.
 */
import { testing } from '#/tools/kit/testing';
import { ADVANCED_LIFE_SUPPORT } from './advancedLifeSupport';

const { cases } = testing(ADVANCED_LIFE_SUPPORT);

cases('vt_vf', [
  ['step=refractory', '抗心律失常+持续复苏', 'high', '首剂 300 mg'],
  ['step=torsades', '硫酸镁', 'high', '非同步除颤'],
  ['step=rosc', '骤停后护理', 'info'],
]);

cases('acls_brady', [
  ['sit=stable', '观察与监测', 'info'],
  ['sit=highblock', '首选起搏（阿托品多无效）', 'high'],
]);

// The last case leaves the choice blank and must get the card's prompt instead of a default topic.
cases('stable_vt', [
  ['type=irregular', '禁 AV 结阻滞药，专家会诊', 'high', '勿静脉用胺碘酮', '立即非同步除颤'],
  ['type=longqt', '硫酸镁 + 纠因，避普鲁卡因胺/索他洛尔', 'high', '立即非同步除颤'],
  ['type=', { error: '请选择情形' }],
]);
