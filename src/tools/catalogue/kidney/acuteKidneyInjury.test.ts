/*
 * Checks five kidney injury tools at the limits where their stage or interpretation changes. The
 * two excretion fractions are called through their compute method; the other tools go through
 * cases, whose rows give inputs, value, level and expected text.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ACUTE_KIDNEY_INJURY } from './acuteKidneyInjury';

const { cases, tool } = testing(ACUTE_KIDNEY_INJURY);
const fena = tool('fena');
const feurea = tool('feurea');

// The second and third rows land exactly on 1% and 2%, which both belong to the middle band; a
// urine sodium of 20.1 gives 2.01 and leaves it.
test.each([
  [{ una: '20', sna: '140', ucr: '10000', scr: '200' }, 0.29, 'info', '<1%：倾向肾前性'],
  [{ una: '20', sna: '100', ucr: '2000', scr: '100' }, 1, 'warn', '1–2%：中间，需结合临床'],
  [{ una: '20', sna: '100', ucr: '1000', scr: '100' }, 2, 'warn', '1–2%：中间，需结合临床'],
  [{ una: '20.1', sna: '100', ucr: '1000', scr: '100' }, 2.01, 'warn', '>2%：倾向肾性(如ATN)'],
])(
  'the fractional excretion of sodium has the right value and explanation: %o, %d %%',
  (values, value, level, hint) => {
    expect(fena.compute(values)).toMatchObject({ primary: { value }, level, lines: [{ k: '提示', v: hint }] });
  },
);

// With these fixed values the result is a tenth of the urine urea: 350 × 100 / (10 × 10000) × 100
// = 35.
test.each([
  ['300', 30, 'info', '<35%：倾向肾前性'],
  ['350', 35, 'warn', '35–50%：中间'],
  ['500', 50, 'warn', '35–50%：中间'],
  ['501', 50.1, 'warn', '>50%：倾向肾性'],
])(
  'the fractional excretion of urea has the right value and explanation: urine urea %s, %d %%',
  (uurea, value, level, hint) => {
    expect(feurea.compute({ uurea, surea: '10', ucr: '10000', scr: '100' })).toMatchObject({
      primary: { value },
      level,
      lines: [{ v: hint }],
    });
  },
);

// 106.5 over 80 is 1.33 times the baseline and reaches stage 1 by its rise of 26.5 alone.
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

// 128.2 - 101.7 is 26.499999999999986 in floating point, so the row with 101.7 fails if the rise
// isn't denoised. The patterns with line breaks check the order of the result lines.
cases('aki_kdigo', [
  ['scr_base=100 scr_now=120', '未达 AKI 标准', 'ok', '（1.20×基线，升高 20 μmol/L）', /两项均未达标准\n依据/],
  ['scr_base=100 scr_now=127', 'AKI 1 期', 'info', 'SCr 1.3×基线（升高 27 μmol/L≥26.5）'],
  ['scr_base=101.7 scr_now=128.2', 'AKI 1 期', 'info'],
  ['scr_base=40 scr_now=60', 'AKI 1 期', 'info', /SCr 1.5×基线$/m],
  ['scr_base=70 scr_now=140', 'AKI 2 期', 'warn', 'SCr 2.0×基线'],
  ['scr_base=70 scr_now=210', 'AKI 3 期', 'high'],
  ['scr_base=200 scr_now=360', 'AKI 3 期', 'high', 'SCr 1.8×基线（且≥353.6 μmol/L）'],
  ['scr_base=500 scr_now=400', '未达 AKI 标准', 'ok', '升高 -100'],
  ['scr_base=100 scr_now=127 uo_cat=s3', 'AKI 3 期', 'high', /^分期.*\n尿量判定.*无尿≥12h→3 期\n肌酐判定/],
  ['uo_cat=s2', 'AKI 2 期', 'warn', '肌酐数据不全'],
  ['rrt=1', 'AKI 3 期', 'high', '判定；已启动 RRT→3 期'],
  ['scr_base=0 scr_now=100 uo_cat=none', { error: '请填写基线与当前肌酐（μmol/L），或选择尿量/RRT' }],
]);

cases('bun_cr_ratio', [
  ['bun=40.08 cr=2', '20', 'ok'],
  ['bun=40.12 cr=2', '20.1', 'warn'],
  ['bun=9.9 cr=1', '9.9', 'info'],
  ['bun=0 cr=1', { error: '有效的阳性化验值' }],
  ['bun=20', { error: '请输入 BUN 与肌酐' }],
]);
