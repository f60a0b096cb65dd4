/*
 * Checks the preoperative tools around their band edges, and that the two framework tools tried
 * here answer with a pointer to the official calculator or an error, not a risk figure.
 */
import { testing } from '#/tools/kit/testing';
import { PREOPERATIVE_RISK } from './preoperativeRisk';

const { cases } = testing(PREOPERATIVE_RISK);

cases('rcri', [
  ['*=0', 0, 'ok', '：约 0.4%'],
  ['cr=1', 1, 'info', '：约 0.9%'],
  ['cr=1 ihd=1', 2, 'warn', '：约 6.6%'],
  ['cr=1 ihd=1 surg=1', 3, 'high', '：约 11%'],
]);

cases('asa_ps', [
  ['asa=2 emerg=0', 'ASA II', 'ok'],
  ['asa=3 emerg=1', 'ASA IIIE', 'warn'],
  ['asa=4', 'ASA IV', 'high'],
  ['emerg=1', { error: '请选择全身状况分级' }],
]);

// Adds one factor per row, so the totals 1 to 4 cross the edges at 2 and 4.
cases('aub_has2', [
  ['*=0 hd=1', '1', 'ok'],
  ['*=0 hd=1 emerg=1', '2', 'warn'],
  ['*=0 hd=1 emerg=1 anemia=1', '3', 'warn', '2–3 — intermediate'],
  ['*=0 hd=1 emerg=1 anemia=1 age75=1', '4', 'high'],
]);

cases('acs_nsqip', [
  ['ack=1', '参考框架（用官方计算器）', 'info'],
  ['ack=', { error: '请确认后查看' }],
]);

cases('gupta_mica', [
  ['age=65 asa=3 func=indep cr=unk proc=mid', '参考框架（用官方计算器）', 'info'],
  ['asa=3 func=indep cr=unk proc=mid', { error: '请完成各项' }],
]);
