import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ACUTE_KIDNEY_INJURY } from './acuteKidneyInjury';

const { cases, tool } = testing(ACUTE_KIDNEY_INJURY);
const fena = tool('fena');
const feurea = tool('feurea');

test.each([
  [{ una: '20', sna: '140', ucr: '10000', scr: '200' }, 0.29, 'info', '<1%：倾向肾前性'],
  [{ una: '20', sna: '100', ucr: '2000', scr: '100' }, 1, 'warn', '1–2%：中间，需结合临床'],
  [{ una: '20', sna: '100', ucr: '1000', scr: '100' }, 2, 'warn', '1–2%：中间，需结合临床'],
  [{ una: '20.1', sna: '100', ucr: '1000', scr: '100' }, 2.01, 'warn', '>2%：倾向肾性(如ATN)'],
])('%o excretes %d %%', (values, value, level, hint) => {
  expect(fena.compute(values)).toMatchObject({ primary: { value }, level, lines: [{ k: '提示', v: hint }] });
});

test.each([
  ['300', 30, 'info', '<35%：倾向肾前性'],
  ['350', 35, 'warn', '35–50%：中间'],
  ['500', 50, 'warn', '35–50%：中间'],
  ['501', 50.1, 'warn', '>50%：倾向肾性'],
])('a urine urea of %s is an excretion of %d %%', (uurea, value, level, hint) => {
  expect(feurea.compute({ uurea, surea: '10', ucr: '10000', scr: '100' })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: hint }],
  });
});

cases('kdigo_aki', [
  ['cur=100 base=80 uo=0', '未达 AKI', 'ok'],
  ['cur=106.5 base=80 uo=0', '1 期', 'info'],
  ['cur=60 base=40 uo=0', '1 期', 'info'],
  ['cur=180 base=80 uo=0', '2 期', 'warn', '2.25（计 2 期）'],
  ['cur=240 base=80 uo=0', '3 期', 'high'],
  ['cur=360 base=300 uo=0', '3 期', 'high'],
  ['cur=400 base=400 uo=0', '未达 AKI', 'ok', '无急性升高'],
  ['cur=80 base=80 uo=3', '3 期', 'high', '（计 0 期）'],
  ['cur=80 base=80 uo=0 rrt=1', '3 期', 'high'],
  ['cur=180 base=80', { error: '请填写当前' }],
]);
