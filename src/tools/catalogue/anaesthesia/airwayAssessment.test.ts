/*
 * Runs the airway tools through `cases`: a row holds the answers, then the expected value, level
 * and text, or an error. `*=0` answers every input, and later settings override it.
 */
import { testing } from '#/tools/kit/testing';
import { AIRWAY_ASSESSMENT } from './airwayAssessment';

const { cases } = testing(AIRWAY_ASSESSMENT);

cases('mallampati', [
  ['cls=2', 'Ⅱ 级', 'info', '：较低'],
  ['cls=3', 'Ⅲ 级', 'high', '困难气道预案'],
]);

cases('stopbang', [
  ['s=1 p=1', 2, 'ok'],
  ['s=1 p=1 g=1', 3, 'warn'],
  ['*=1 s=0 p=0 g=0', 5, 'high'],
]);

// In the last row `*=2` leaves `mouth` and `prognath` at 1, as they offer no answer 2: 5×2 + 2×1 =
// 12.
cases('egri', [
  ['*=0 mouth=1 mp=2', '3', 'ok'],
  ['*=0 hx=2', '2', 'warn', /注意：曾明确困难插管：无论评分高低都按困难气道准备\nThe El/],
  ['*=0 hx=1', '1', 'ok', 'lower EGRI band'],
  ['*=0 hx=2 mp=2', '4', 'high'],
  ['*=1 *=2', '12', 'high'],
]);

cases('lemon', [
  ['*=0', 'No flags', 'ok', '0 / 5'],
  ['*=0 mall=1', '1 flag(s)', 'warn', 'Flags：Mallampati'],
  ['*=0 neck=1 look=1', '2 flag(s)', 'high', 'Look, Neck'],
]);

cases('thyromental', [
  ['tmd=5.9', '5.9', 'warn', '<6 cm'],
  ['tmd=6.5 nc=40', '6.5', 'warn', /ratio：0.163\nCue：≈6–6.5.*\nRatio cue/],
  ['tmd=6.51', '6.5', 'ok'],
  ['tmd=9.2 nc=40', '9.2', 'ok', /ratio：0.230\nCue：.*\nMeasure/],
  ['nc=40', { error: 'Enter thyromental distance' }],
]);

cases('cormack', [
  ['grade=2a', '2a', 'ok'],
  ['grade=2b', '2b', 'warn', 'Arytenoids only'],
  ['grade=', '1', 'ok'],
]);
