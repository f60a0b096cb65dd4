/*
 * Checks the heparin card: doses by weight, no dose for an acute coronary syndrome, and an error
 * for incomplete input.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ANTICOAGULANT_DOSING } from './anticoagulantDosing';

const { cases, tool } = testing(ANTICOAGULANT_DOSING);
const heparin = tool('heparin_ufh');

test.each([
  ['70', '5600 U 弹丸 + 1300 U/h'],
  ['75', '6000 U 弹丸 + 1400 U/h'],
])('the heparin dose for a thrombosis depends on the weight: %s kg', (weight, value) => {
  expect(heparin.compute({ weight, indication: 'vte' })).toMatchObject({ primary: { value }, level: 'info' });
});

// Searches the whole serialised result for a digit followed by ' U', so a dose slipping into any
// text field would fail as well.
test('for an acute coronary syndrome, the heparin calculator must show a warning instead of a dose', () => {
  const result = heparin.compute({ weight: '70', indication: 'acs' });
  expect(result).toMatchObject({ level: 'warn', lines: [] });
  expect(JSON.stringify(result)).not.toMatch(/\d U/);
});

test('the heparin calculator needs a weight and an indication', () => {
  for (const values of [{ weight: '70' }, { weight: '0', indication: 'acs' }])
    expect(heparin.compute(values)).toEqual({ error: '请填写体重并选择适应证' });
});

// At 2.5 kg the rate stays at 45 U/h; rounding to the nearest 100 would make it 0.
cases('heparin_ufh', [['weight=2.5 indication=vte', '200 U 弹丸 + 45 U/h', 'info']]);
