/*
 * Checks that two guide cards answer with a pointer to the official calculator at info level, and
 * give an error when an answer is missing.
 */
import { testing } from '#/tools/kit/testing';
import { RISK_MODEL_GUIDES } from './riskModelGuides';

const { cases } = testing(RISK_MODEL_GUIDES);

cases('acs_nsqip', [
  ['ack=1', '参考框架（用官方计算器）', 'info'],
  ['ack=', { error: '请确认后查看' }],
]);

cases('gupta_mica', [
  ['age=65 asa=3 func=indep cr=unk proc=mid', '参考框架（用官方计算器）', 'info'],
  ['asa=3 func=indep cr=unk proc=mid', { error: '请完成各项' }],
]);
