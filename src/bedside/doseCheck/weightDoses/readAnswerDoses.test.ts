/*
 * Checks one short answer twice: first the orders and limits read from it, then the texts that the
 * whole dose check gives four patients.
 */
import { expect, it } from 'vitest';
import { linesOf } from './lines';
import { readAnswerDoses } from './readAnswerDoses';
import { weightDoses } from './weightDoses';

const EXAMPLE = '### 布洛芬（6 个月以下禁用）\n- 每次 10 mg/kg，最大 400 mg；老年人减半';

it('the dose check finds a drug’s dose, maximum dose and age limits in an agent’s answer', () => {
  // Ages are in years, so 6 months becomes 0.5. The ban and the halving are orders without a dose
  // per kilogram.
  const { orders, limits } = readAnswerDoses(linesOf(EXAMPLE), text => text);
  expect(
    orders.map(({ lineIndex, drug, dosePerKg, certainPeople }) => [
      lineIndex,
      drug,
      dosePerKg?.numbers[0],
      certainPeople.flat(2).map(({ certainSpan }) => certainSpan),
    ]),
  ).toEqual([
    [0, '布洛芬', undefined, [[0, 0.5]]],
    [1, '布洛芬', '10', []],
    [1, '布洛芬', undefined, [[65, Infinity]]],
  ]);
  // The limit belongs to the 10 mg/kg order, not to the halving after it.
  expect(limits.map(({ amount, limitedDose }) => [amount.numbers[0], limitedDose])).toEqual([['400', orders[1]]]);
});

// Age 0.03 lies in the banned span 0 to 0.5 and 75 in the span from 65, so both expect no text.
it.each([
  ['newborn', 4, 0.03, []],
  ['child', 16, 4, ['10 mg/kg × 16 kg = 160 mg（上限 400 mg）']],
  ['adult', 60, 40, ['10 mg/kg × 60 kg = 600 mg，超过上限，按上限 400 mg']],
  ['old patient', 70, 75, []],
])(
  'the dose check doesn’t calculate the normal dose for a patient who is too young or too old for this dose: %s',
  (_, weight, age, texts) => {
    expect(weightDoses(EXAMPLE, weight, age).map(({ text }) => text)).toEqual(texts);
  },
);
