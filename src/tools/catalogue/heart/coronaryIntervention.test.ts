/*
 * Checks the four coronary tools mostly at the edges of their point tables and bands, where a
 * shifted bound would show. A row gives the answers, then the expected value, level and text, or a
 * part of the error message.
 */
import { testing } from '#/tools/kit/testing';
import { CORONARY_INTERVENTION } from './coronaryIntervention';

const { cases } = testing(CORONARY_INTERVENTION);

cases('dapt', [
  ['age=-2', -2, 'warn', '仅适用于完成 1 年'],
  ['age=-1 chf=1', 1, 'warn'],
  ['age=0 vein=1', 2, 'ok', /2016）。$/],
  ['*=1 age=0', 10, 'ok'],
  ['*=1', { error: '请选择年龄段' }],
]);

// The pair 20 and 21 differs only in heart rate, 70 against 71, which adds the one point that
// crosses the band edge.
cases('crusade', [
  ['hct=40 crcl=121 hr=70 sbp=121', 1, 'ok'],
  ['hct=37 crcl=90 hr=70 sbp=180', 20, 'ok', '：极低'],
  ['hct=37 crcl=90 hr=71 sbp=180', 21, 'info', '：5.5%'],
  ['hct=31 crcl=120 hr=101 sbp=91', 30, 'info'],
  ['hct=34 crcl=60 hr=91 sbp=181', 40, 'warn'],
  ['hct=40 crcl=30 hr=111 sbp=201', 50, 'high', '：11.9%'],
  ['*=1 hct=30 crcl=15 hr=121 sbp=90', 96, 'high', '：极高'],
  ['*=1 hct=30 crcl=15 hr=121', { error: '请完整填写' }],
]);

// 99 mL earns no contrast point, while 250 mL earns two.
cases('mehran', [
  ['contrast=99 egfr=60 hypo=1', 5, 'ok'],
  ['contrast=0 egfr=19.9', 6, 'warn'],
  ['contrast=250 egfr=20 chf=1', 11, 'high', '分层：高危', '造影剂分：2（'],
  ['*=1 contrast=100 egfr=59', 28, 'high', '分层：极高危'],
  ['contrast=-1 egfr=60', { error: '请填写造影剂用量' }],
]);

cases('arc_hbr', [
  ['*=0 n_age=1', 'Not HBR', 'ok'],
  ['*=0 n_age=1 n_stroke=1', 'HBR positive', 'high', 'Minor criteria：2'],
  ['*=0 m_recent_surg=1', 'HBR positive', 'high', 'Major criteria：1'],
  ['m_oac=1', { error: 'ARC-HBR' }],
]);
