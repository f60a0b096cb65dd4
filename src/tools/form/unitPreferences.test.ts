import { afterEach, expect, test, vi } from 'vitest';
import { number } from '#/tools/kit/fields';
import { buildUnitPrefFields, persistValsPrefs, scrUnitLabel, seedValsFromPrefs } from './unitPreferences';

afterEach(() => vi.unstubAllGlobals());

const FORM = [number('wt', '体重'), number('x', '其他')];

test('the website remembers typed values that many calculators need, such as the weight, but no other values', () => {
  const texts = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => texts.get(key) ?? null,
    setItem: (key: string, text: string) => texts.set(key, text),
  });
  persistValsPrefs({ wt: '70', weightUnit: 'jin', x: '1' });
  expect(seedValsFromPrefs(FORM, { wt: '' })).toEqual({ vals: { wt: '70', weightUnit: 'jin' }, applied: true });
  expect(seedValsFromPrefs(FORM, { wt: '60', weightUnit: 'kg' }).applied).toBe(false);
});

test('a form on the website works without remembered values if the browser forbids storage', () => {
  vi.stubGlobal('localStorage', undefined);
  persistValsPrefs({ wt: '70' });
  expect(seedValsFromPrefs(FORM, {})).toEqual({ vals: {}, applied: false });
  vi.stubGlobal('localStorage', {
    getItem() {
      throw new Error('forbidden');
    },
  });
  expect(() => persistValsPrefs({ wt: '70' })).not.toThrow();
});

test('a form with a weight gets an extra field for the unit of the weight', () =>
  expect(buildUnitPrefFields(FORM, 'de').map(({ key, label }) => [key, label])).toEqual([
    ['weightUnit', 'Weight unit'],
  ]));

test('a creatinine is in µmol/L unless the doctor chose mg/dL', () =>
  expect(['mgdl', 'umol', undefined].map(scrUnitLabel)).toEqual(['mg/dL', 'µmol/L', 'µmol/L']));
