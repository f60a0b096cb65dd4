/*
 * Checks how the tamponade findings combine with the patient's stability, and how the pericarditis
 * grade combines with high-risk features.
 */
import { testing } from '#/tools/kit/testing';
import { PERICARDIAL_DISEASE } from './pericardialDisease';

const { cases } = testing(PERICARDIAL_DISEASE);

// An arrest gives high even when tamponade is merely suspected, and instability without an
// effusion points to other causes.
cases('tamponade', [
  ['*=yes hemo=unstable', '高度提示心脏压塞（积液+塌陷+血流动力学不稳）', 'high'],
  ['*=yes hemo=stable', '可疑心脏压塞', 'warn'],
  ['effusion=yes echo=no hemo=unstable', '可疑心脏压塞', 'warn'],
  ['effusion=yes echo=unk hemo=arrest', '可疑心脏压塞', 'high', '不要等待', '处理方向：立即床旁超声'],
  ['effusion=unk echo=yes hemo=arrest', '可疑心脏压塞', 'high'],
  ['*=unk hemo=unstable', '无积液证据（如未查建议床旁超声）', 'warn', '立即床旁超声'],
  ['effusion=yes echo=no hemo=stable', '有心包积液，暂无压塞证据', 'info', /\n超声征象.*\n依据/],
  ['*=no hemo=unstable', '无积液证据（如未查建议床旁超声）', 'warn', '查张力性气胸'],
  ['*=yes', { error: '请完成选择' }],
]);

// High-risk features lift an unsupported diagnosis from info to warn.
cases('acute_pericarditis', [
  ['*=0 rub=1', '不支持', 'info', '存在 1 项客观'],
  [
    '*=0 *=na presentation=typical highrisk=1',
    '不支持',
    'warn',
    '注意：有高危特征',
    /危险分层：不支持心包炎.*\n支持检查.*\n高危特征：主要：发热/,
  ],
  ['*=0 presentation=typical ecg=1', '可能', 'warn', 'ECG：', '治疗：一线为阿司匹林'],
  ['*=0 presentation=other rub=1 crp=1 highrisk=1', '确诊', 'high', '附加标准 2 项', '2/5 项', '非典型', '建议住院'],
  ['*=1 cmr=', { error: '请完成各项' }],
]);
