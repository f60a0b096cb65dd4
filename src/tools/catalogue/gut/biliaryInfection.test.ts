/*
 * Pins the grade, level and key advice text of the four biliary tools for given answers. A row
 * holds the answers, then the expected value, level and text pieces, or a fragment of the expected
 * error.
 */
import { testing } from '#/tools/kit/testing';
import { BILIARY_INFECTION } from './biliaryInfection';

const { cases } = testing(BILIARY_INFECTION);

// The first row has no grade2 count, since organ dysfunction alone settles grade III.
cases('acute_cholangitis', [
  ['organ=1', 'Grade III（重度）', 'high', '紧急胆道引流'],
  ['organ=0 grade2=2', 'Grade II（中度）', 'warn'],
  ['organ=0 grade2=0', 'Grade I（轻度）', 'info'],
  ['grade2=3', { error: '请选择是否有器官功能障碍' }],
  ['organ=0', { error: '中度标准符合项数（0–5）' }],
  ['organ=0 grade2=6', { error: '中度标准符合项数（0–5）' }],
]);

cases('acute_cholecystitis', [
  ['organ=1 surgical_risk=low', 'Grade III（重度）', 'high', 'CCI≤3'],
  ['organ=0 grade2=1', 'Grade II（中度）', 'warn', '由有经验外科'],
  ['organ=0 grade2=1 surgical_risk=high', 'Grade II（中度）', 'warn', '先经皮胆囊造瘘'],
  ['organ=0 surgical_risk=high', 'Grade I（轻度）', 'info', '保守/经皮造瘘'],
  ['grade2=1', { error: '请选择是否有器官功能障碍' }],
]);

// Two factors are the turning point: wbc with alb gives grade II, wbc alone grade I.
cases('tokyo_cholangitis', [
  ['*=0 diag=1 od=1', 'III', 'high'],
  ['*=0 diag=1 wbc=1 alb=1', 'II', 'warn', '2/5'],
  ['*=0 diag=1 wbc=1', 'I', 'ok', '1/5'],
  ['*=0', { error: '分级前请先' }],
  ['diag=0', { error: '请完成诊断确认' }],
]);

cases('tg18_cholecystitis', [
  ['g3=1 g2=0', 'III 级（重度）', 'high'],
  ['g3=0 g2=1', 'II 级（中度）', 'warn'],
  ['*=0', 'I 级（轻度）', 'info'],
  ['g3=1', { error: '请完成两项' }],
]);
