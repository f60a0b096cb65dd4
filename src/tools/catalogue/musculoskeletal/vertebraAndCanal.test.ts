/*
 * Checks the vertebral and canal measurements at band edges and with fields missing.
 */
import { testing } from '#/tools/kit/testing';
import { VERTEBRA_AND_CANAL } from './vertebraAndCanal';

const { cases } = testing(VERTEBRA_AND_CANAL);

// Plain floating-point arithmetic puts 1 − 20/25 just under 20%, yet the row must give grade 1.
cases('vertebral_fracture_genant', [
  ['ha=18 hm=22 hp=26', '2', 'warn', '30.8 % →', '15.4 % →', '临床意义', '丢失 30.8%（2 级（中度））。'],
  ['ha=20 hp=25', '1', 'info', /抗骨松评估。\n楔形/],
  ['hp=15 href=25', '3', 'high'],
  ['ha=27 hp=26 href=27', '0', 'ok', '（无骨折）\n所填'],
  ['ha=15 hm=15 hp=15', '0', 'ok', '压缩（后缘）丢失：未评估（缺相邻正常椎体高度）'],
  ['ha=18', { error: '至少填写' }],
]);

// `lap=5` is ignored for the cervical spine. 99.96 prints as 100 but is still banded below 100.
cases('spinal_canal_stenosis', [
  ['region=c cap=12 cbody=17 lap=5', '12', 'warn', '比：0.71 → <0.8'],
  ['region=l csa=99.96', '100', 'warn'],
  ['region=l csa=100 recess=3 foramen=15', '100', 'ok'],
  ['cap=9', { error: '至少填写' }],
]);
