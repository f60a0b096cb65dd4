import { testing } from '#/tools/kit/testing';
import { INFECTIVE_ENDOCARDITIS } from './infectiveEndocarditis';

const { cases } = testing(INFECTIVE_ENDOCARDITIS);

cases('duke_ie', [
  ['*=0 maj_micro=1 maj_img=1', '确诊 IE（临床标准）', 'high'],
  ['*=1 maj_img=0 min_imm=0 min_micro=0', '确诊 IE（临床标准）', 'high'],
  ['*=1 maj_micro=0 maj_img=0', '确诊 IE（临床标准）', 'high'],
  ['*=0 maj_img=1 min_pre=1 min_fever=1', '可能 IE', 'warn'],
  ['*=0 maj_img=1 min_pre=1', '可能 IE', 'warn'],
  ['*=0 min_vasc=1 min_pre=1 min_fever=1', '可能 IE', 'warn'],
  ['*=0 maj_img=1', '不符合（需排除/再评估）', 'warn', '注意：已有 1 项主要标准'],
  ['*=0 min_pre=1 min_fever=1', '不符合（需排除/再评估）', 'info'],
  ['*=1 min_imm=', { error: '请完成各项' }],
]);

cases('duke_iscvid', [
  ['*=1', 'Definite', 'high', 'Pathologic criteria fulfilled'],
  [
    '*=0 maj_bc=1 maj_img=1 min_pred=1 min_fever=1 reject=1',
    '临床标准已达确诊，与排除条件矛盾：请复核，勿据此停药',
    'warn',
    '2 / 2',
  ],
  ['*=0 maj_bc=1 min_fever=1 reject=1', 'Rejected', 'info', 'Rejection criteria met'],
  ['*=0 maj_bc=1 maj_img=1', 'Definite', 'high'],
  ['*=0 maj_bc=1 min_pred=1 min_fever=1 min_vasc=1', 'Definite', 'high'],
  ['*=1 path=0 reject=0 maj_bc=0 maj_img=0', 'Definite', 'high', '0 / 5'],
  ['*=0 maj_bc=1 min_fever=1', 'Possible', 'warn', '1 / 1'],
  ['*=0 min_pred=1 min_fever=1 min_vasc=1', 'Possible', 'warn'],
  ['*=0 maj_bc=1', 'Rejected', 'warn', '需再评估\n注意：已有 1 项主要标准'],
  ['*=0 maj_bc=1 reject=1', 'Rejected', 'info'],
  ['*=0 min_pred=1 min_fever=1', 'Rejected', 'info'],
  ['path=1', { error: 'Answer all Duke-ISCVID' }],
]);
