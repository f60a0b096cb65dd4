/*
 * Checks both spine scores from typed answers to total, level and text, including that a cord
 * injury gives high at a total of only 3.
 */
import { testing } from '#/tools/kit/testing';
import { SPINAL_INJURY } from './spinalInjury';

const { cases } = testing(SPINAL_INJURY);

cases('slics', [
  ['*=1 comp=0', '3', 'ok'],
  ['*=1 morph=2 comp=0', '4', 'warn'],
  ['*=0 neuro=3', '3', 'high', /急请脊柱外科.*Neuro±comp：3\nSLICS/s],
  ['*=1 morph=2', '5', 'high', 'Morphology：2', 'Neuro±comp：2'],
]);

cases('tlics', [
  ['morph=1 plc=0 neuro=2', '3', 'info', '神经状态：2'],
  ['morph=1 plc=0 neuro=2c', '3', 'high', '注意：脊髓或马尾损伤', '神经状态：2'],
  ['morph=4 plc=3 neuro=3e', '10', 'high'],
  ['morph=4 plc=3', { error: '请选择损伤形态' }],
]);
