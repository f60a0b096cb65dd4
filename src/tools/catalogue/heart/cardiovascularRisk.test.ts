/*
 * Checks the cardiovascular risk calculators against expected percentages, tiers and errors.
 * Complete sets of answers serve as base patients, and the tests override single fields to reach a
 * limit or leave a gap.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { CARDIOVASCULAR_RISK } from './cardiovascularRisk';

const { cases, tool } = testing(CARDIOVASCULAR_RISK);
const ascvd = tool('ascvd');
const chinaPar = tool('china_par');

/**
 * Has no `sex`, so each test has to supply it.
 */
const HEALTHY = { age: '55', race: 'w', tc: '5.5', hdl: '1.3', sbp: '120', bptx: '0', smoke: '0', dm: '0' };
const SMOKER = { sex: 'M', age: '50', tc: '5.2', hdl: '1.2', sbp: '130', smoke: '1' };
const ILL = { sex: 'M', age: '60', tc: '6.0', hdl: '1.0', sbp: '150', bptx: '1', smoke: '1', dm: '1' };

// The first four rows differ only in sex and race, so together they reach all four coefficient
// tables.
test.each([
  [{ sex: 'F' }, 2, 'ok', '低危（<5%）'],
  [{ sex: 'M' }, 5.3, 'info', '临界（5–7.5%）'],
  [{ sex: 'F', race: 'b' }, 3, 'ok', '低危（<5%）'],
  [{ sex: 'M', race: 'b' }, 6.1, 'info', '临界（5–7.5%）'],
  [SMOKER, 8.5, 'warn', '中危（7.5–20%）'],
  [ILL, 46, 'high', '高危（≥20%）'],
])(
  'the ASCVD risk calculator gives the published risk for both sexes and races: %o, risk %d %%',
  (values, value, level, tier) => {
    // `toMatchObject` compares the length of arrays too, so this also proves that the card has
    // just one line and therefore no caution.
    expect(ascvd.compute({ ...HEALTHY, ...values })).toMatchObject({ primary: { value }, level, lines: [{ v: tier }] });
  },
);

// Tries both an empty string and an absent value. The tested key comes last in the spread, so it
// overrides the base answer.
test('if an answer is missing, the ASCVD risk calculator asks for the answer instead of assuming "no"', () => {
  for (const key of ['sex', 'race', 'bptx', 'smoke', 'dm'])
    for (const value of ['', undefined])
      expect(ascvd.compute({ ...HEALTHY, ...ILL, [key]: value })).toEqual({ error: '请完整填写各项' });
});

test('the ASCVD risk calculator accepts only ages from 40 to 79', () => {
  const at = (age: string) => ascvd.compute({ ...HEALTHY, sex: 'F', age }).error;
  expect(['39', '40', '79', '80'].map(at)).toEqual([
    'PCE 仅适用于 40–79 岁',
    undefined,
    undefined,
    'PCE 仅适用于 40–79 岁',
  ]);
});

const SOUTHERNER = {
  age: '55',
  sbp: '130',
  bptx: '0',
  tc: '5.0',
  hdl: '1.2',
  wc: '85',
  smoke: '0',
  dm: '0',
  north: '0',
};
/**
 * Adds the answers that China-PAR needs to the ill patient from above.
 */
const NORTHERNER = { ...ILL, wc: '95', north: '1', urban: '1', fh: '1' };

test.each([
  [{ ...SOUTHERNER, sex: 'M', urban: '0', fh: '0' }, '4.1', '% · 低危（<5%）', 'ok'],
  [{ ...SOUTHERNER, sex: 'F', urban: '1', fh: '1' }, '2.9', '% · 低危（<5%）', 'ok'],
  [NORTHERNER, '25.5', '% · 高危（≥10%）', 'high'],
])('the China-PAR calculator gives the right risk for both sexes: %o, risk %s %%', (values, value, unit, level) => {
  expect(chinaPar.compute(values)).toMatchObject({ primary: { value, unit }, level });
});

test('the China-PAR calculator refuses an age outside 20 to 85', () => {
  expect(chinaPar.compute({ ...NORTHERNER, age: '86' })).toEqual({
    error: '请完整填写年龄(20–85)、性别、血压、血脂、腰围等项',
  });
});

// The code `sbp=140` must appear as the range 120–139, not as the number 140.
cases('score2', [
  [
    'age=45 sex=M region=vhigh smoke=1 sbp=140 nhdl=4',
    'SCORE2 younger adult cells (40–49)',
    'info',
    'SCORE2/Very high-risk charts',
    '收缩压 120–139 mmHg、非 HDL-C 3.0–3.9',
  ],
  ['age=50 sex=F region=low smoke=0 sbp=200 nhdl=7', 'SCORE2 mid-life cells (50–69)', 'info', 'Sex：女', 'Non-smoker'],
  ['age=50', { error: 'SCORE2' }],
]);

/**
 * Without the diabetes rule this patient would be at moderate risk with 6.9%. Living in the north
 * lifts the calculated risk itself to 10.8%, so the caution disappears and the tier returns.
 */
const BETWEEN_THE_RIVERS = '*=0 sex=M age=60 sbp=130 tc=5.44 hdl=1.425 wc=80 dm=1 urban=1';

// The last two rows lie just below and exactly on both limits: age 39 and 40, cholesterol 7.19 and
// 7.2.
cases('china_par', [
  [BETWEEN_THE_RIVERS, '6.9', 'high', /风险：6.9%\n注意：≥40 岁的糖尿病患者：直接列为高危\n模型/],
  [`${BETWEEN_THE_RIVERS} north=1`, '10.8', 'high', /风险：10.8% · 高危.*\n分层/],
  ['*=0 sex=F age=39 sbp=115 tc=7.19 hdl=1.4 wc=75 dm=1', '0.7', 'ok', '低危'],
  [
    '*=0 sex=F age=40 sbp=115 tc=7.2 hdl=1.4 wc=75 dm=1',
    '0.8',
    'high',
    '≥40 岁的糖尿病患者、TC ≥7.2 mmol/L：直接列为高危',
  ],
]);

// The risk is 1% in both rows; only the cholesterol limit changes the level.
cases('ascvd', [
  ['*=0 sex=F race=w age=45 sbp=115 tc=7.19 hdl=1.6', '1', 'ok', '低危'],
  ['*=0 sex=F race=w age=45 sbp=115 tc=7.2 hdl=1.6', '1', 'high', /风险：1%\n注意：TC ≥7.2 mmol\/L：直接列为高危\nACC/],
]);

test('the China-PAR form says that northern China begins at the Yangtze', () =>
  expect(chinaPar.inputs.find(({ key }) => key === 'north')?.label).toContain('长江以北'));
