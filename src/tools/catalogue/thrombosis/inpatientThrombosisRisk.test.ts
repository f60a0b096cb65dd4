/*
 * Runs the seven inpatient scores through tables of short answer strings, each with the expected
 * value, level and some text. The testing helper supplies both cases, which checks a tool by key,
 * and tool, which fetches one for direct calls. The rows sit mostly on either side of a band
 * limit, so a shifted threshold or weight shows up here.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import type { ClinicalTool, ToolValues } from '#/tools/types';
import { INPATIENT_THROMBOSIS_RISK } from './inpatientThrombosisRisk';

const { cases, tool } = testing(INPATIENT_THROMBOSIS_RISK);

cases('vte_padua', [
  ['cancer=1', undefined, 'ok', 'Padua 评分：3 分', '<4 分：VTE 低危'],
  ['cancer=1 obese=1', undefined, 'warn', '≥4 分：VTE 高危'],
  ['*=1', undefined, 'warn', 'Padua 评分：20 分'],
]);

cases('vte_caprini', [
  ['*=0', '极低危', 'ok'],
  ['surgery=2', '低危', 'info'],
  ['age_band=1 cvc=1', '中危', 'warn'],
  ['fracture=1', '高危', 'high'],
  ['*=1 age_band=3 surgery=2', '高危', 'high', 'Caprini 评分：78 分'],
]);

// The last row sends an object with the shorter keys: prior 3 plus immob 1 gives 4, the first high
// score.
cases('improve_vte', [
  ['age=1', 1, 'ok'],
  ['prev_vte=3', 3, 'warn'],
  ['prev_vte=3 icu=1', 4, 'high'],
  ['*=1 *=2 *=3', 12, 'high'],
  [{ prior: '3', immob: '1' }, 4, 'high'],
]);

// Half points matter here: 85 years, male and GFR below 30 give 3.5 + 1 + 2.5 = 7, exactly the
// high limit. The ulcer row reaches only 6, yet must still be high.
cases('improve_bleed', [
  ['age=39.9 sex=F gfr=ge60', 0, 'ok'],
  ['age=40 sex=F gfr=30_59', 2.5, 'ok'],
  ['age=85 sex=M gfr=lt30', 7, 'high'],
  ['age=50 sex=F gfr=ge60 ulcer=1', 6, 'high', '6分\n注意：活动性'],
  ['age=70 sex=M gfr=ge60 cancer=1 icu=1', 7, 'high'],
  ['age=85 sex=M gfr=lt30 *=1', 30.5, 'high'],
  [{ age: '30', sex: 'F', gfr: '29.5' }, 2.5, 'ok'],
  ['age=-1 sex=M gfr=ge60', { error: '请填写年龄' }],
]);

cases('improvedd', [
  ['ddimer=2', '2', 'high', 'core：0', '+2 (≥2× ULN)'],
  ['age=1', '1', 'ok', 'add-on：0'],
  ['*=1 *=2 *=3', '14', 'high', 'core：12'],
]);

const padua = tool('padua');

/**
 * Answers each question with the same code first, then lets the given values replace some of them,
 * so a row names only what differs.
 */
const over = (score: ClinicalTool, code: string, values: ToolValues) =>
  score.compute({ ...Object.fromEntries(score.inputs.map(input => [input.key, code])), ...values });

test.each([
  [{}, '0', 'ok', '<4：低危'],
  [{ immob: '3' }, '3', 'ok', '<4：低危'],
  [{ ca: '3', age: '1' }, '4', 'warn', '≥4：高危'],
  [
    {
      ca: '3',
      vte: '3',
      immob: '3',
      thromb: '3',
      trauma: '2',
      age: '1',
      hf: '1',
      mi: '1',
      inf: '1',
      obe: '1',
      horm: '1',
    },
    '20',
    'warn',
    '≥4：高危',
  ],
])('the Padua score shows a high risk from 4 points on: %o, total %s', (answers, value, level, risk) => {
  expect(over(padua, '0', answers)).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: risk }, {}],
  });
});

test('the Padua score shows an error until all 11 questions are answered', () => {
  expect(over(padua, '0', { horm: '' })).toEqual({ error: '请完成全部 11 项' });
});

// A negative count must not lower the total, and 2.7 counts as 2.
cases('caprini', [
  ['age=0 n1=-1', 0, 'ok'],
  ['age=0 n1=2.7', 2, 'info'],
  ['age=1 n2=1', 3, 'warn'],
  ['age=2 n3=1', 5, 'high'],
  ['age=3 n5=1', 8, 'high'],
  ['age=0 n5=1', 5, 'high'],
  ['n5=1', { error: '请选择年龄段' }],
]);
