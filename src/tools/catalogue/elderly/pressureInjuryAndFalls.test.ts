/*
 * Tests band edges for five scales, including neighbours that share a level but not a text (Norton
 * 14 and 11, Berg 40 and 44). It also checks rejected input: a Braden item without an answer, a
 * timed walk with no aid chosen, and a Berg total over 56.
 */
import { testing } from '#/tools/kit/testing';
import { PRESSURE_INJURY_AND_FALLS } from './pressureInjuryAndFalls';

const { cases } = testing(PRESSURE_INJURY_AND_FALLS);

cases('braden', [
  ['*=3 friction=1', 16, 'warn', '≤16：达到 Bergstrom'],
  ['*=3 friction=2', 17, 'info'],
  ['*=4', { error: '请完成 6 个维度' }],
]);

cases('morse', [
  ['*=0 iv=20', 20, 'ok'],
  ['*=0 history=25', 25, 'warn'],
  ['*=0 *=15', 45, 'high'],
  ['*=15 *=20 *=25 *=30', 125, 'high'],
]);

cases('norton', [
  ['*=4 inc=3', '19', 'ok'],
  ['*=3', '15', 'warn'],
  ['*=3 inc=2', '14', 'high', '12–14'],
  ['*=2 inc=3', '11', 'high', '≤11 very high'],
]);

cases('tug', [
  ['sec=11.9 aid=0', '11.9', 'ok', 'Aid：无'],
  ['sec=12 aid=1', '12.0', 'warn', 'Aid：Used'],
  ['sec=20 aid=1', '20.0', 'high'],
  ['sec=12', { error: 'Enter TUG' }],
]);

cases('berg_balance', [
  ['score=20', '20', 'high'],
  ['score=40', '40', 'warn', 'with assistance band'],
  ['score=44', '44', 'warn', 'fall-risk caution'],
  ['score=45', '45', 'ok'],
  ['score=57', { error: '整数 0–56' }],
]);
