/*
 * Checks the life of the patient values typed into an agent's bedside form: how they are stored,
 * when they expire, which belong to the current patient, and what is sent with a question.
 * `cardStore` gives the same store for the same agent id, so the storage tests each use other
 * agents to stay independent. They put texts straight into the fake storage and then load them.
 */
import { expect, it, vi } from 'vitest';
import { HOUR } from '#/core/time/durations';
import { memory } from '#/platform/testing/storage';
import {
  cardCount,
  cardEntriesSince,
  cardOrEmptyIfExpired,
  cardStore,
  cardToPatient,
  EMPTY_CARD,
  timestampedCardEdit,
} from './bedsideCard';

const key = (agent: string) => `qv.agent.${agent}.card.v1`;

// The expected values match a division by 18, rounded to one decimal: 100 / 18 = 5.56 becomes 5.6.
// Without a unit, the number is taken as mmol/L.
it.each([
  ['100', 'mgdl', 5.6],
  ['99', 'mgdl', 5.5],
  ['180', 'mgdl', 10],
  ['100', 'mmol', 100],
  ['100', undefined, 100],
])('glucose is always sent in mmol/L: %s typed in unit %s is sent as %d', (glu, unit, sent) => {
  expect(cardToPatient({ params: { glu }, flags: [] }, unit).params).toEqual({ glu: sent });
});

it('empty or invalid patient values are not sent to the agent', () => {
  // A zero is a real value and is sent. `3.7.` is not a number and is left out, while `sex` stays
  // a text.
  const card = { params: { hr: '', rr: ' ', sbp: '90', fio2: '0', temp: '3.7.', sex: 'F' }, flags: ['vaso'] };
  expect(cardToPatient(card)).toEqual({ params: { sbp: 90, fio2: 0, sex: 'F' }, flags: ['vaso'] });
  expect(cardCount({ params: { hr: '', sbp: '90' }, flags: ['vaso'] })).toBe(2);
});

it("patient values typed into one agent's form do not appear in another agent's form", async () => {
  // Flags that are not a list are read as none, but the valid parameters are kept. A card without
  // parameters is dropped as a whole.
  memory.texts.set(key('cardio'), '{"params":{"hr":"90"},"flags":"vaso"}');
  memory.texts.set(key('neuro'), '{"flags":["vaso"]}');
  await Promise.all([cardStore('cardio').load(), cardStore('neuro').load()]);
  expect(cardStore('cardio').get()).toEqual({ params: { hr: '90' }, flags: [] });
  expect(cardStore('neuro').get()).toBe(EMPTY_CARD);
});

it("patient values typed into an agent's form are deleted twelve hours after the last change", () => {
  const old = { params: { k: '6.8' }, flags: [] };
  // A card without a time starts its twelve hours when it is first read, here at hour 1, so it
  // expires exactly at hour 13.
  const read = cardOrEmptyIfExpired(old, HOUR);
  expect([cardOrEmptyIfExpired(read, 13 * HOUR - 1), cardOrEmptyIfExpired(read, 13 * HOUR)]).toEqual([
    read,
    EMPTY_CARD,
  ]);
  // An edit restarts the twelve hours, so the card now lasts until hour 24.
  const changed = timestampedCardEdit(card => ({ ...card, flags: ['copd'] }), 12 * HOUR)(read);
  expect(cardOrEmptyIfExpired(changed, 24 * HOUR - 1)).toBe(changed);
});

it('an illness that the doctor has ticked for one patient is not ticked for the next patient', () => {
  const before = timestampedCardEdit(
    card => ({ params: { ...card.params, hr: '90' }, flags: ['copd'] }),
    1,
  )(EMPTY_CARD);
  // The current patient starts at time 2. The edit at time 1 covers a phone clock that was set
  // back: its tick must still count for this patient.
  for (const now of [3, 1]) {
    const card = timestampedCardEdit(shown => ({ ...shown, flags: [...shown.flags, 'vaso'] }), now, 2)(before);
    expect(cardEntriesSince(card, 2)).toMatchObject({ params: {}, flags: ['vaso'] });
    // Without a start time, the earlier values still show, so they were hidden, not deleted.
    expect(cardEntriesSince(card)).toMatchObject({ params: { hr: '90' } });
  }
});

it("when stored patient values are loaded into an agent's form, the values that the doctor has just typed are kept", async () => {
  memory.texts.set(key('resp'), '{"params":{"hr":"90"},"flags":[]}');
  const card = cardStore('resp');
  const type = (name: string, value: string) =>
    card.change(({ params, flags }) => ({ params: { ...params, [name]: value }, flags }));
  // The load is not awaited, so both values are typed while the stored card is still being read.
  void card.load();
  type('rr', '30');
  type('spo2', '91');
  await vi.waitFor(() => expect(JSON.parse(memory.texts.get(key('resp'))!).params).toMatchObject({ spo2: '91' }));
  expect(card.get().params).toEqual({ hr: '90', rr: '30', spo2: '91' });
  // Loading again right after clearing must not bring the stored values back.
  void card.change(() => EMPTY_CARD);
  await card.load();
  expect(card.get()).toEqual(EMPTY_CARD);
});

it('patient values that the doctor has cleared do not come back, even if the phone could not store the change', async () => {
  memory.texts.set(key('obgyn'), '{"params":{"sbp":"160"},"flags":[]}');
  const card = cardStore('obgyn');
  await card.load();
  // Reads still work, so the old blood pressure stays in storage and the next load could find it.
  memory.failing = 'writes';
  await card.change(() => EMPTY_CARD);
  await card.load();
  expect(card.get()).toBe(EMPTY_CARD);
  memory.failing = 'none';
  // Once storage works again, loading also writes the change that could not be stored before.
  await card.load();
  expect(JSON.parse(memory.texts.get(key('obgyn'))!)).toEqual(EMPTY_CARD);
});
