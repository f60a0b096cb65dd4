import { testing } from '#/tools/kit/testing';
import { CERVICAL_SPINE_RULES } from './cervicalSpineRules';

const { cases } = testing(CERVICAL_SPINE_RULES);

cases('nexus_cspine', [
  ['*=0', '可临床排除(无需影像)', 'ok'],
  ['intox=1', '建议颈椎影像', 'warn', '未全部满足'],
]);

cases('canadian_cspine', [
  ['*=1 rotate=able', '需颈椎影像', 'warn', '强制影像'],
  ['*=0 rotate=able', '需颈椎影像', 'warn'],
  ['highrisk=0 lowrisk=1 rotate=unable', '需颈椎影像', 'warn'],
  ['highrisk=0 lowrisk=1 rotate=able', '无需影像', 'ok'],
  ['highrisk=0 lowrisk=1 rotate=na', '待评估转头', 'info'],
  ['highrisk=0', { error: '请先评估' }],
]);

cases('pecarn_cspine', [
  ['fnd=1 neck=1', 'High risk', 'high', 'Intermediate any：Yes'],
  ['*=0 ht=1', 'Intermediate', 'warn'],
  ['*=0', 'No PECARN factors', 'ok'],
]);
