/*
 * Exercises the acid-base tools through their public `compute`, mostly at the edges of their
 * ranges. In a `cases` row the typed inputs come first, then the primary value, the level and
 * pieces of text to find in the result; an `error` needs to match only part of the message.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ACID_BASE } from './acidBase';

const { cases, tool } = testing(ACID_BASE);
const anionGap = tool('anion_gap');
const winter = tool('winter');

// A corrected gap of 17 still gives 'info', because the level follows the uncorrected gap of 12. A
// bicarbonate of 0 is a valid entry.
test.each([
  [{ na: '140', cl: '104', hco3: '24' }, 12, 'info', []],
  [{ na: '140', cl: '103', hco3: '24' }, 13, 'warn', []],
  [{ na: '140', cl: '100', hco3: '24', alb: '20' }, 16, 'warn', [{ k: '白蛋白校正 AG', v: '21 mmol/L' }]],
  [{ na: '140', cl: '104', hco3: '24', alb: '20' }, 12, 'info', [{ k: '白蛋白校正 AG', v: '17 mmol/L' }]],
  [{ na: '140', cl: '104', hco3: '0' }, 36, 'warn', []],
])(
  'the calculated anion gap is right, and is also corrected for a typed albumin value: %o',
  (values, value, level, lines) => {
    expect(anionGap.compute(values)).toMatchObject({ primary: { value }, level, lines });
  },
);

const ABOVE = '实测高于预期 → 合并呼吸性酸中毒';
const BELOW = '实测低于预期 → 合并呼吸性碱中毒';
const WITHIN = '在预期范围内 → 单纯代偿恰当';
const UNFIT = 'HCO₃⁻ ≥22 mmol/L：本式不适用';

// At 15.3 the exact range is 28.95–32.95 though it prints as 29–33, so 33 reads as above it. From
// a bicarbonate of 22 the unfit message replaces the comparison, even with no PaCO₂ typed.
test.each([
  ['12', '', 26, ['24–28 mmHg']],
  ['12', '28', 26, ['24–28 mmHg', WITHIN]],
  ['12', '28.1', 26, ['24–28 mmHg', ABOVE]],
  ['12', '24', 26, ['24–28 mmHg', WITHIN]],
  ['12', '0', 26, ['24–28 mmHg', BELOW]],
  ['15.3', '33', 31, ['29–33 mmHg', ABOVE]],
  ['15.3', '32.95', 31, ['29–33 mmHg', WITHIN]],
  ['15.3', '28.95', 31, ['29–33 mmHg', WITHIN]],
  ['21.9', '38', 41, ['39–43 mmHg', BELOW]],
  ['22', '38', 41, ['39–43 mmHg', UNFIT]],
  ['24', '40', 44, ['42–46 mmHg', UNFIT]],
  ['24', '', 44, ['42–46 mmHg', UNFIT]],
])(
  `the PaCO₂ is compared with the one expected by Winter's formula: HCO₃ %s, PaCO₂ "%s"`,
  (hco3, paco2, value, lines) => {
    expect(winter.compute({ hco3, paco2 })).toMatchObject({ primary: { value }, lines: lines.map(v => ({ v })) });
  },
);

// 135 − 102.8 − 20.2 must count as exactly 12, without a floating-point tail that would turn it
// into 'warn'.
cases('anion_gap', [['na=135 cl=102.8 hco3=20.2', 12, 'info']]);

cases('acid_base_comp', [
  ['disorder=ma hco3=12', 26, 'info', '预期 PaCO₂：26mmHg'],
  ['disorder=mlk hco3=30', 42, 'info'],
  ['disorder=ara pco2=60', 26, 'info', '预期 HCO₃⁻：26mmol/L'],
  ['disorder=cra pco2=60', 31, 'info'],
  ['disorder=aral pco2=30', 22, 'info'],
  ['disorder=cral pco2=30', 20, 'info'],
  ['disorder=ara hco3=24', { error: '请填写 PaCO₂' }],
]);

// Both −6.0 and −2.0 belong to the milder band beside them, +2.0 is still normal, and a pH of 8 is
// already refused.
cases('base_excess', [
  ['ph=7.28 hco3=16 paco2=32', '-10.7', 'high', '32 mmHg (context)'],
  ['ph=7.4 hco3=18.8', '-6.0', 'warn'],
  ['ph=7.4 hco3=22.8', '-2.0', 'ok'],
  ['ph=7.4 hco3=30.9', '6.1', 'warn'],
  ['ph=8 hco3=24', { error: 'Enter pH' }],
  ['ph=7.48 hco3=29', '5.5', 'warn', 'mild base excess'],
  ['ph=7.4 hco3=26.8', '2.0', 'ok'],
]);

cases('henderson', [
  ['hco3=24 paco2=40', '7.40', 'ok', '19.93', '1.20 mmol/L'],
  ['hco3=12 paco2=40', '7.10', 'high'],
  ['hco3=24 paco2=20', '7.70', 'warn'],
  ['hco3=24', { error: 'Enter HCO₃' }],
]);

// With no `mode` typed the tool treats the case as metabolic alkalosis. Differences of exactly 5
// mmHg and 4 mmol/L still pass as expected.
cases('expected_pco2', [
  ['hco3=36', '45', 'info', '40–50 mmHg'],
  ['hco3=36 paco2=40', '45', 'warn', 'below expected'],
  ['hco3=36 paco2=50.2', '45', 'ok'],
  ['mode=chr_acid paco2=60 hco3=35', '31.0', 'ok', '+4.0 mmol/L'],
  ['mode=chr_alk paco2=30 hco3=14', '19.0', 'warn', '-5.0 mmol/L'],
  ['mode=chr_alk paco2=30', '19.0', 'info'],
  ['mode=chr_acid hco3=30', { error: 'respiratory acidosis' }],
]);
