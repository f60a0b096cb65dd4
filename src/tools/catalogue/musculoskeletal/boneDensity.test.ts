/*
 * Checks which measurement heads the bone density result, and how a fracture changes its level and
 * diagnosis.
 */
import { testing } from '#/tools/kit/testing';
import { BONE_DENSITY } from './boneDensity';

const { cases } = testing(BONE_DENSITY);

// In ct mode the T-score of -3 is ignored, so the fracture gets the general diagnosis. A fracture
// also lifts a normal QCT of 130 to high.
cases('bmd_dxa_qct', [
  ['mode=dxa grp=old tscore=-2.5 fx=yes', '-2.5', 'high', '严重骨质疏松'],
  ['mode=dxa grp=old tscore=-2.4', '-2.4', 'warn'],
  ['mode=dxa grp=old tscore=-1', '-1', 'ok'],
  ['mode=dxa grp=old tscore=2.7', '2.7', 'warn', '是否漏填负号'],
  ['mode=dxa grp=young zscore=-2', '-2', 'warn'],
  ['mode=qct qct=120', '120', 'warn'],
  ['mode=ct hu=120 grp=old tscore=-3 fx=yes', '120', 'high', '诊断：髋部或椎体'],
  ['mode=qct qct=130 fx=yes', '130', 'high', '不论骨密度。阈值'],
  ['fx=yes', { error: '测量方法' }],
  ['mode=qct fx=yes', { error: '至少填写' }],
]);
