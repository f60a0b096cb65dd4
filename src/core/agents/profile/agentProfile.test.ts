/*
 * Checks that a profile from storage or the service becomes one that fits its agent, and that
 * later edits keep it so. Most tests pass damaged or outdated fields through `normalizeProfile`.
 * The others cover merging with the service's copy, changing the department and counting
 * subspecialties.
 */
import { describe, expect, it } from 'vitest';
import { getAgent } from '#/core/agents/registry/registry';
import { countSubs, keepClearedChoices, normalizeProfile, withChanges } from './agentProfile';

const emergency = getAgent('emergency')!;
const imaging = getAgent('imaging')!;
const read = (raw: unknown) => normalizeProfile(emergency, raw);

describe('reading a stored agent profile', () => {
  // Converting the last `equipment` value to a text would throw, because its `toString` is not a
  // function.
  it.each([null, undefined, 'text', 3, [], { surplus: 1 }, { equipment: { toString: 1 } }])(
    "if the doctor's stored profile is damaged, the default profile is used: %j",
    raw => {
      expect(read(raw)).toEqual(emergency.defaults);
    },
  );

  it("departments and subspecialties that do not exist are removed from the doctor's profile", () => {
    // `sepsis` and `resus` both become `resus_shock`, which is kept once. `toString` checks that
    // names inherited by every object do not pass as known keys.
    const subs = ['sepsis', 'resus', 'icu', 'cad', 7, 'toString'];
    expect(read({ dept: 'ed', subs, caps: ['pci', 'pci', 'x'] })).toMatchObject({
      dept: 'ed',
      subs: ['resus_shock', 'icu'],
      caps: ['pci'],
    });
    // An unknown department becomes empty, not the default.
    expect(read({ dept: 'x', caps: 'pci' })).toMatchObject({ dept: '', caps: [] });
    const many = imaging.tax.subs.map(({ key }) => key);
    expect(normalizeProfile(imaging, { subs: many }).subs).toEqual(many.slice(0, 8));
  });

  it("an unknown choice in the doctor's profile is replaced by the default", () => {
    // An empty text is a valid choice that means "no preference", so the default does not replace
    // it.
    expect(read({ title: '', glucoseUnit: '' })).toMatchObject({ title: '', glucoseUnit: '' });
    for (const title of [null, 5, 'chief']) expect(read({ title }).title).toBe('attending');
    expect(read({ glucoseUnit: 'x' }).glucoseUnit).toBe('mmol');
  });

  it("if two subspecialties are merged, the counts of the doctor's questions about them are added up", () => {
    // 3 + 2 gives 5 for the merged key, 12,000 is capped at 9999, and 2.6 is rounded to 3. Zero
    // counts and unknown keys are dropped.
    const learned = { sepsis: 3, resus: 2, icu: 12_000, tox: 2.6, trauma: 0, cad: 4, constructor: 1 };
    expect(read({ learned }).learned).toEqual({ resus_shock: 5, icu: 9999, tox: 3 });
  });

  it("settings that an agent does not offer are removed from the doctor's profile for this agent", () => {
    // Imaging offers neither of the first two fields, so they vanish. The equipment text is cut to
    // 200 characters.
    expect(normalizeProfile(imaging, { caps: ['pci'], glucoseUnit: 'mgdl', equipment: 'x'.repeat(250) })).toEqual({
      ...imaging.defaults,
      equipment: 'x'.repeat(200),
    });
  });
});

it('a setting that the doctor has cleared stays empty, even if the server returns its default', () => {
  // Both choices are cleared, but only the title comes back as the default. `teaching` differs
  // from the default, so it counts as a real choice and wins.
  const before = { ...emergency.defaults, title: '', answerStyle: '' };
  const merged = keepClearedChoices(emergency, before, { ...emergency.defaults, answerStyle: 'teaching' });
  expect(merged).toEqual({ ...emergency.defaults, title: '', answerStyle: 'teaching' });
});

it('changing the department removes the subspecialties that the new department does not offer', () => {
  const before = { ...imaging.defaults, subs: ['chest', 'breast'] };
  expect(withChanges(imaging, before, { dept: 'ultrasound' }).subs).toEqual(['breast']);
  // Without a department among the changes, the subspecialties are not filtered by department.
  expect(withChanges(imaging, before, { title: 'senior' }).subs).toEqual(before.subs);
});

it("the app counts how often each subspecialty occurs in the doctor's questions", () => {
  // `icu` goes from 1 to 3. `toString` starts at 0, not at an inherited function.
  const { learned } = countSubs({ ...emergency.defaults, learned: { icu: 1 } }, ['icu', 'icu', 'toString']);
  expect(learned).toEqual({ icu: 3, toString: 1 });
});
