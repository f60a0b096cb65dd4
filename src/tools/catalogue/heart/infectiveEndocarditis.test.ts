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
  ['*=0 maj_img=1', '不符合（需排除/再评估）', 'info'],
  ['*=0 min_pre=1 min_fever=1', '不符合（需排除/再评估）', 'info'],
  ['*=1 min_imm=', { error: '请完成各项' }],
]);
