/*
 * Checks three QT tools at the edges of their risk bands. The first tool is called directly
 * through `compute`, because its tests look at remarks and caution flags on single lines. The
 * other two run through the `cases` table, whose rows give inputs, the expected headline, the
 * level and texts that must appear.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { QT_INTERVAL } from './qtInterval';

const { cases, tool } = testing(QT_INTERVAL);
const qtc = tool('qtc');

test('the QT calculator shows the QTc by two formulas, Bazett and Fridericia', () => {
  expect(qtc.compute({ qt: '400', hr: '75', sex: 'M' })).toMatchObject({
    primary: { value: 447 },
    level: 'ok',
    lines: [{ v: '431 ms' }, { v: '0.8 s' }],
  });
});

// At 60/min the RR interval is 1 s, so both formulas return the QT unchanged and the QT typed in
// is the QTc under test.
test.each([
  ['450', 'M', 'ok'],
  ['451', 'M', 'warn'],
  ['470', 'F', 'ok'],
  ['471', 'F', 'warn'],
  ['500', 'F', 'warn'],
  ['501', 'M', 'high'],
])('a QTc above the limit for men or for women gets a warning: QTc %s, sex %s, warning level %s', (qt, sex, level) => {
  expect(qtc.compute({ qt, hr: '60', sex })).toMatchObject({ primary: { value: Number(qt) }, level });
});

// QT 575 at 40/min gives Bazett 469.5, still within 470, but Fridericia 502. The level stays with
// Bazett while the Fridericia line carries the caution.
test.each([
  ['575', '40', 'F', 'ok', '502 ms（>500：心率慢时以此为准）'],
  ['600', '40', 'F', 'warn', '524 ms（>500：心率慢时以此为准）'],
  ['530', '40', 'M', 'ok', '463 ms（>450：心率慢时以此为准）'],
  ['545', '40', 'F', 'ok', '476 ms（>470：心率慢时以此为准）'],
])(
  'the QT calculator warns if the Fridericia formula shows a higher risk than the Bazett formula: QT %s at %s/min, sex %s',
  (qt, hr, sex, level, v) => {
    expect(qtc.compute({ qt, hr, sex })).toMatchObject({ level, lines: [{ v, warn: true }, {}] });
  },
);

// The third row gives Fridericia 450.4, which rounds to 450 and so doesn't pass the limit for men.
test.each([
  ['530', '40', 'F'],
  ['565', '50', 'M'],
  ['520', '39', 'M'],
  ['400', '110', 'M'],
])(
  'the QT calculator adds no extra warning if the Bazett formula already shows the full risk: QT %s at %s/min, sex %s',
  (qt, hr, sex) => {
    expect(qtc.compute({ qt, hr, sex })).toHaveProperty('lines.0.v', expect.stringMatching(/^\d+ ms$/));
  },
);

cases('qtc_multi', [
  ['qt=400 hr=75', 431, 'ok', 'Bazett：447', 'Framingham：431', 'Hodges：426', '> 450 ms（男）'],
  ['qt=440 hr=60 sex=m', 440, 'ok'],
  ['qt=451 hr=60 sex=m', 451, 'high'],
  ['qt=470 hr=60 sex=f', 470, 'warn', '> 470 ms（女）'],
  ['qt=400 hr=0', { error: '请填写有效 QT' }],
]);

// The highest total is 3×1 + 3×2 + 2×3 + 6 = 21.
cases('tisdale', [
  ['*=0 qtdrugs=3b', '6', 'ok', 'Drug points：6'],
  ['*=0 qtdrugs=3b age68=1', '7', 'warn'],
  ['*=0 *=3 k35=2', '11', 'high', 'Drug points：3'],
  ['*=1 *=2 *=3 qtdrugs=3b', '21', 'high'],
  ['*=0 age68=1 k35=2 qtc450=2 qtdrugs=3', '8', 'warn', 'age ≥68', 'K⁺ ≤3.5', 'QTc ≥450'],
  ['*=0 qtdrugs=', { error: 'Select all Tisdale' }],
]);
