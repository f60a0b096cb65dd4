/*
 * Checks how an agent's old subspecialty codes become present ones, one at a time, in lists and as
 * keys of counts. The expected codes come from the real SUB_RENAME table, so an edit to the table
 * can require an edit here.
 */
import { describe, expect, it } from 'vitest';
import { hasOldSubs, migrateCounts, migrateSub, migrateSubs, SUB_RENAME } from './subspecialtyRenames';

describe('renamed subspecialties', () => {
  it('if a subspecialty was renamed, its old stored code is replaced by the new code', () => {
    // The same code can mean different things: `ich` has a different new code under each of two
    // agents, and stays as it is under a third.
    expect(migrateSub('neuro', 'ich')).toBe('cvd');
    expect(migrateSub('neurosurg', 'ich')).toBe('cvs');
    expect(migrateSub('nephro', 'ich')).toBe('ich');
    expect(migrateSub('peds', 'dose')).toBe('');
    expect(migrateSub('', 'ich')).toBe('ich');
    // Every object inherits `constructor` and `toString`. A plain lookup would find these
    // functions and treat them as renames.
    expect(migrateSub('constructor', 'name')).toBe('name');
    expect(migrateSub('cardio', 'toString')).toBe('toString');
  });

  it("if subspecialties in a doctor's profile are merged, the profile lists the merged subspecialty only once", () => {
    const stored = ['resus', 'sepsis', 'icu', 'sedation', 7, 'resus_shock'];
    // Three entries become `resus_shock`, `sedation` becomes `icu`, and the number 7 is dropped.
    expect(migrateSubs('emergency', stored)).toEqual(['resus_shock', 'icu']);
    expect(migrateSubs('peds', ['dose'])).toEqual([]);
    expect(migrateSubs('peds', 'fever')).toEqual([]);
  });

  it("if subspecialties are merged, the counts of the doctor's questions about them are added up", () => {
    const counts = { hyper: 2, hypo: 3, t2dm: 1, thyroid: 4, adrenal: '5', pituitary: Number.NaN };
    // 2 + 3 + 1 = 6 for `diabetes`. The text '5' and NaN are skipped, not converted.
    expect(migrateCounts('endo', counts)).toEqual({ diabetes: 6, thyroid: 4 });
    expect([undefined, null, 3, 'x'].map(value => migrateCounts('endo', value))).toEqual([{}, {}, {}, {}]);
  });

  it("the app finds outdated subspecialty codes in a doctor's profile, so that the codes can be updated", () => {
    expect(hasOldSubs('radonc', ['toxicity'])).toBe(true);
    expect(hasOldSubs('cardio', ['cad', 'arrhythmia'])).toBe(false);
    expect(hasOldSubs('nephro', ['ich'])).toBe(false);
    expect(hasOldSubs('cardio', undefined)).toBe(false);
  });

  it('a stored subspecialty code that is already up to date stays unchanged', () => {
    // Fails if a new code is itself an old code of the same agent, because a second run would then
    // change it again.
    for (const [agent, renames] of Object.entries(SUB_RENAME)) {
      const once = migrateSubs(agent, Object.keys(renames));
      expect(migrateSubs(agent, once)).toEqual(once);
    }
  });
});
