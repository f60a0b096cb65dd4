/*
 * Tests the pure functions behind the specialty screens: the lookup from stored ids to names, and
 * the rules by which a choice changes from step to step. They work on the real registry and packs,
 * so a change to that data, such as the departments of the imaging agent, can break these
 * expectations.
 */
import { describe, expect, it } from 'vitest';
import { finalChoice, NO_CHOICE, offeredSubs, pickSpecialty, stepsOf, toggleSub } from './choice';
import { specialtyOf } from './specialty';

const imaging = { ...NO_CHOICE, specialty: 'imaging' };

describe("the doctor's specialty", () => {
  it('a doctor who has chosen no specialty gets general tools and the emergency agent', () => {
    const none = specialtyOf({ specialty: '', specDept: '', specSubs: [] });
    expect([none.pack.id, none.agent?.id, none.chosen]).toEqual(['general', 'emergency', false]);
    // "general" is a real pick, yet it counts as not chosen, just like no pick.
    expect(specialtyOf({ specialty: 'general', specDept: '', specSubs: [] }).chosen).toBe(false);
  });

  it('the chosen department and subspecialties are shown by their Chinese names', () => {
    const { chosen, deptName, subNames } = specialtyOf({
      specialty: 'imaging',
      specDept: 'ultrasound',
      specSubs: ['neuro', 'unheard_of'],
    });
    expect(chosen).toBe(true);
    expect(deptName).toMatch(/超声/);
    expect(subNames[0]).toMatch(/神经/);
    // A key that the agent doesn't know is shown as it is, so the names stay in line with the
    // stored keys.
    expect(subNames[1]).toBe('unheard_of');
  });
});

describe('choosing a specialty', () => {
  it("the app asks for the doctor's department and seniority only after the doctor has chosen a specialty", () => {
    expect(stepsOf(NO_CHOICE)).toEqual(['spec']);
    expect(stepsOf({ ...NO_CHOICE, specialty: 'general' })).toEqual(['spec']);
    // The department step appears because the imaging agent has more than one department.
    expect(stepsOf(imaging)).toEqual(['spec', 'dept', 'subs', 'title']);
  });

  it('picking another specialty clears the department, subspecialties and seniority', () => {
    const held = { specialty: 'imaging', dept: 'ultrasound', subs: ['breast'], title: 'senior' };
    // toBe checks for the very same object: picking the current specialty again must not lose the
    // other fields.
    expect(pickSpecialty(held, 'imaging')).toBe(held);
    expect(pickSpecialty(held, 'cardio')).toEqual({ ...NO_CHOICE, specialty: 'cardio' });
  });

  it('subspecialties stay in the order in which the doctor has picked them', () => {
    const everywhere = offeredSubs({ ...imaging, dept: 'ultrasound' })[0]!.key;
    // The second "chest" removes the first, which leaves "neuro" and the key that ultrasound
    // offers. finalChoice then drops "neuro", because ultrasound doesn't offer it.
    const picked = ['neuro', 'chest', everywhere, 'chest'].reduce(toggleSub, imaging);
    expect(picked.subs).toEqual(['neuro', everywhere]);
    expect(finalChoice({ ...picked, dept: 'ultrasound' }).subs).toEqual([everywhere]);
  });
});
