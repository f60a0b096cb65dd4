/*
 * Checks the tetanus card by its answers: each row gives the inputs, the expected treatment and
 * its level, or the error for a missing history.
 */
import { testing } from '#/tools/kit/testing';
import { TETANUS_PROPHYLAXIS } from './tetanusProphylaxis';

const { cases } = testing(TETANUS_PROPHYLAXIS);

cases('tetanus_prophylaxis', [
  ['wound=clean history=unknown immuno=1', '接种疫苗', 'info'],
  ['wound=clean history=ge3_5to10', '无需疫苗', 'ok'],
  ['wound=clean history=ge3_gt10', '接种疫苗', 'info'],
  ['wound=dirty history=unknown', '接种疫苗 + TIG', 'warn'],
  ['wound=dirty history=ge3_lt5', '无需疫苗', 'ok'],
  ['wound=dirty history=ge3_lt5 immuno=1', '无需疫苗 + TIG', 'warn'],
  ['wound=dirty history=ge3_5to10', '接种疫苗', 'info'],
  ['wound=dirty', { error: '请选择伤口类型与免疫史' }],
]);
