import { afterEach, expect, test, vi } from 'vitest';
import { number } from '#/tools/kit/fields';
import { buildUnitPrefFields, persistValsPrefs, scrUnitLabel, seedValsFromPrefs } from './unitPreferences';

afterEach(() => vi.unstubAllGlobals());

const FORM = [number('wt', '体重'), number('x', '其他')];

test('a page fills gaps with what it remembers, and nothing else', () => {
  const texts = new Map<string, string>();
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => texts.get(key) ?? null,
    setItem: (key: string, text: string) => texts.set(key, text),
  });
  persistValsPrefs({ wt: '70', weightUnit: 'jin', x: '1' });
  expect(seedValsFromPrefs(FORM, { wt: '' })).toEqual({ vals: { wt: '70', weightUnit: 'jin' }, applied: true });
  expect(seedValsFromPrefs(FORM, { wt: '60', weightUnit: 'kg' }).applied).toBe(false);
});

test('without a storage, or with a forbidden one, nothing is remembered and nothing fails', () => {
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

test('extra fields follow the form', () =>
  expect(buildUnitPrefFields(FORM, 'de').map(({ key, label }) => [key, label])).toEqual([
    ['weightUnit', 'Weight unit'],
  ]));

test('creatinine is in µmol/L unless the code says otherwise', () =>
  expect(['mgdl', 'umol', undefined].map(scrUnitLabel)).toEqual(['mg/dL', 'µmol/L', 'µmol/L']));
