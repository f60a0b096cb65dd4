import { expect, test } from 'vitest';
import { EQUIVALENT_DOSES } from './equivalentDoses';

const [opioid, benzo] = EQUIVALENT_DOSES;

test('oxycodone counted in morphine and in hydromorphone', () => {
  expect(opioid?.compute({ from: 'oxycodone_po', dose: '30', to: 'hydromorphone_po' })).toMatchObject({
    primary: { label: 'MME', value: '45', unit: 'mg/日' },
    level: 'info',
    lines: [
      { k: '代入', v: '羟考酮 口服 30 × 1.5 = 45 MME' },
      { k: '按系数折算（未调整）', v: '45 ÷ 5 = 9 mg (氢吗啡酮 口服)' },
    ],
  });
});

test.each([
  ['49.9', 'info', 2],
  ['49.99', 'info', 2],
  ['50', 'warn', 3],
])('morphine %s mg a day is %s', (dose, level, lines) => {
  const result = opioid?.compute({ from: 'morphine_po', dose, to: 'morphine_po' });
  expect(result).toMatchObject({ level, lines: { length: lines } });
});

test.each([
  [{ from: 'alprazolam', dose: '1', to: 'clonazepam' }, '氯硝西泮', 1, '20 mg', '阿普唑仑 0.5 mg ≈ 氯硝西泮 0.5 mg'],
  [{ from: 'lorazepam', dose: '2', to: 'diazepam' }, '地西泮', 20, '20 mg', '劳拉西泮 1 mg ≈ 地西泮 10 mg'],
])('benzodiazepine %o', (values, label, value, diazepam, basis) => {
  expect(benzo?.compute(values)).toMatchObject({
    primary: { label, value },
    lines: [{ v: diazepam }, { v: `${basis} ≈ 地西泮 10 mg` }],
  });
});

test('a drug outside the table or a dose of zero is not converted', () => {
  for (const tool of EQUIVALENT_DOSES) {
    const code = tool.inputs[0]?.options?.[0]?.v;
    expect(tool.compute({ from: code, dose: '0', to: code }).error).toBeTruthy();
    expect(tool.compute({ from: code, dose: '5', to: 'constructor' }).error).toBeTruthy();
  }
});
