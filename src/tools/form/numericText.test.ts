import { expect, test } from 'vitest';
import { numericText, plainNumberText } from './numericText';

test.each([
  ['12，5', '12,5'],
  ['12,000', '12,000'],
  ['12。5', '12.5'],
  ['１２．５', '12.5'],
  ['－2.5', '-2.5'],
  ['−3', '-3'],
  ['K 3.5 mmol/L', '3.5'],
  ['12 000', '12 000'],
  ['1/', '1/'],
  ['1/2', '1/2'],
  ['1e3', '1e3'],
  ['5.2×10⁹/L', '5.2×10'],
  ['1.2.3', '1.2.3'],
])('a number field keeps the typed number without the words around it: %s becomes %s', (typed, kept) => {
  expect(numericText(typed)).toBe(kept);
});

test.each([
  ['1.2cm', 'mm', '1.2cm'],
  ['12 mm', 'mm', '12'],
  ['65 g/L', 'g/dL', '65 g/L'],
  ['120斤', 'kg', '120斤'],
  ['血小板 5.2×10^9/L', '×10⁹/L', '5.2'],
  ['90 umol/L', 'mg/dL', '90 umol/L'],
  ['80次/分', 'bpm', '80'],
  ['88 umol/L', 'μmol/L', '88'],
  ['6.5*10^9/L', '×10⁹/L', '6.5'],
  ['60公斤', 'kg', '60'],
  ['40%', 'fraction (0–1) or %', '40'],
  ['24次/分', 'fraction (0–1) or %', '24次/分'],
  ['3.5 ↓', 'mmol/L', '3.5'],
  ['1/', 'mmol/L', '1/'],
])(
  'a number field removes its own unit from the typed text, but keeps any other unit: %s in %s becomes %s',
  (typed, unit, kept) => {
    expect(numericText(typed, unit)).toBe(kept);
  },
);

test.each([
  ['孕33周2天', '33周2天'],
  ['３０＋5', '30＋5'],
])('the doctor can type the length of a pregnancy in weeks and days: %s becomes %s', (typed, kept) => {
  expect([...typed].reduce((text, sign) => plainNumberText(text + sign), '')).toBe(kept);
});
