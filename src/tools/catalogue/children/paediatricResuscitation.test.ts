import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { PAEDIATRIC_RESUSCITATION } from './paediatricResuscitation';

const { cases, tool } = testing(PAEDIATRIC_RESUSCITATION);
const card = tool('peds_code');

/** The doses at a weight, each up to its first unit. */
function doses(weight: string) {
  const result = card.compute({ weight });
  if (result.error !== undefined) throw new Error(result.error);
  return [
    result.primary?.value,
    ...result.lines.map(({ v }) => /^.*?(?= (?:mg|mL|mEq|g|J)\b(?! →))/.exec(String(v))?.[0]),
  ];
}

test.each([
  [
    '3',
    ['0.03 mg（0.3 mL 1:10000）', '0.03', '15', '3', '0.3 → 0.6', '0.1', '6 J → 12', '1.5–3 J → 6'],
    ['60', '1.5–3', '0.3', '3', '75–150', '60'],
  ],
  [
    '20',
    ['0.2 mg（2 mL 1:10000）', '0.2', '100', '20', '2 → 4', '0.4', '40 J → 80', '10–20 J → 40'],
    ['400', '10–20', '2', '20', '500–1000', '400'],
  ],
  [
    '120',
    ['1 mg（10 mL 1:10000）', '0.5', '300', '120', '6 → 12', '0.5', '200 J → 200', '60–120 J → 200'],
    ['2400', '60–120', '2', '120', '2000–2000', '2400'],
  ],
])('doses at %s kg, with their upper and lower limits', (weight, heart, others) => {
  expect(doses(weight)).toEqual([...heart, ...others]);
});

cases('peds_code', [
  ['weight=1.4', '0.014 mg（0.14 mL 1:10000）', 'info', '利多卡因：1.4 mg', '0.14 → 0.3 mg'],
  ['weight=1.5', '0.015 mg（0.15 mL 1:10000）', 'info'],
  ['weight=0.45', '0.0045 mg（0.045 mL 1:10000）', 'info', '碳酸氢钠：0.45 mEq'],
]);
