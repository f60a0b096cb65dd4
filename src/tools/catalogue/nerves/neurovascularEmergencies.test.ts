import { testing } from '#/tools/kit/testing';
import { NEUROVASCULAR_EMERGENCIES } from './neurovascularEmergencies';

const { cases } = testing(NEUROVASCULAR_EMERGENCIES);

cases('ich_management', [
  ['sbp=220.1 *=1', '控压 + 抗凝逆转', 'high', '管理：收缩压>220', /抗凝逆转（紧急）：.*\n手术（急诊）：/],
  ['sbp=220 surgical=1', '控压 + 神外评估', 'high', '管理：收缩压 150–220'],
  ['sbp=150', '平稳控压 + 支持', 'high', /大幅波动\n一般/],
  ['sbp=149.9', '平稳控压 + 支持', 'high', '管理：收缩压<150'],
  ['anticoag=1', { error: '请填写收缩压' }],
]);

cases('sah_management', [
  ['dci=1', '尽早处理动脉瘤 + 尼莫地平', 'high', '处理动脉瘤（紧急）：', '症状性 DCI/血管痉挛：'],
  ['*=1', '尼莫地平 + DCI 升压', 'high', '动脉瘤已处理：', 'EVD'],
  ['aneurysm_secured=1 hydrocephalus=1', '尼莫地平 + 脑室引流', 'high'],
  ['aneurysm_secured=1', '尼莫地平 + 支持', 'high'],
]);

cases('cvst', [
  ['hemorrhage=1', '治疗剂量抗凝', 'high', '仍应抗凝', /华法林\n对症/],
  ['severity=1', '抗凝 + 血管内/减压评估', 'high', '无出血者同样', 'TO-ACT'],
]);
