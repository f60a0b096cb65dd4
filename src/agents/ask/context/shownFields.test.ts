/*
 * Checks which typed values the desk form and the bedside card still show once the patient record
 * has values of its own. The first two tests go through `fieldsFor`, which puts the same old
 * pressure in both places, lets `resolveSubjectFacts` decide what counts and passes the result to
 * `shownFields`. The last test keeps a live desk, card and record instead, and types digit by
 * digit.
 */
import { expect, it, vi } from 'vitest';
import { emptyDesk } from '#/agents/desk/deskModel';
import { createDesk } from '#/agents/desk/deskStore';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { type BedsideCard, EMPTY_CARD, timestampedCardEdit } from '#/core/agents/profile/bedsideCard';
import { getAgent } from '#/core/agents/registry/registry';
import { HOUR } from '#/core/time/durations';
import { network } from '#/platform/testing/http';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { resolveSubjectFacts } from './resolveSubjectFacts';
import { shownFields } from './shownFields';

vi.mock('#/platform/foreground', () => ({ foreground: { subscribe: () => () => {} } }));

const agent = getAgent('emergency')!;
const NOW = Date.now();
const TYPED = NOW - HOUR;
const PRESSURE = { sbp: '79', dbp: '41' };
/**
 * The scores get the same time as the values. `withoutStaleScores` drops them only after a later
 * change, so equal times keep the 1.5.
 */
const at = (time: number) => ({ sbp: time, dbp: time, map: time, hr: time, scores: time });
const SCORES = [{ name: '休克指数', value: 1.5, unit: '' }];

const fieldsFor = (part: Partial<WardPatient>) => {
  const sources = {
    wardPatient: { ...newPatient('12'), ...part },
    profile: agent.defaults,
    desk: {
      ...{ ready: true, deskForm: null, onset: '', safety: EMPTY_SAFETY },
      values: { ...emptyDesk(null), ...PRESSURE, at: at(TYPED), scores: SCORES },
    },
    card: { ...EMPTY_CARD, params: { ...PRESSURE, map: '54', hr: '118' }, at: at(TYPED) },
  };
  return { card: sources.card, ...shownFields(sources, resolveSubjectFacts(agent, { ...sources, attach: true })) };
};

const NEWER = { vitals: { sbp: '127', dbp: '77' }, vitalsAt: at(NOW) };
/** The typed pressure was copied into the record. */
const COPIED = { keptAt: { sbp: TYPED, dbp: TYPED }, updatedAt: NOW };

// An emptied field leaves only its separators: "/  118" has two spaces because the mean pressure
// 54 goes too when the record has a newer pressure. In the last row, `keptAt` equals the typing
// time, so the typed pressure counts as copied, and its absence from the record as a deletion at
// `updatedAt`. That is later than the scores, so the 1.5 goes as well.
it.each<[recorded: string, Partial<WardPatient>, atDesk: string, onCard: string]>([
  ['older values', { ...NEWER, vitalsAt: at(TYPED - HOUR) }, '79/41 1.5', '79/41 54 118'],
  ['newer values', NEWER, '/ ', '/  118'],
  ['the typed values themselves', { vitals: PRESSURE, vitalsAt: at(TYPED), ...COPIED }, '79/41 1.5', '79/41 54 118'],
  ['newer values after the typed ones', { ...NEWER, ...COPIED }, '/ ', '/  118'],
  ['no values any more, after the typed ones were deleted', COPIED, '/ ', '/ 54 118'],
])('a typed value is shown until the patient record has a newer one: the record has %s', (_, part, ...shown) => {
  const { values, card, shownCard } = fieldsFor(part);
  const { sbp, dbp, map, hr } = shownCard(card).params;
  const scores = values.scores.map(({ value }) => value).join();
  expect([`${values.sbp}/${values.dbp} ${scores}`, `${sbp}/${dbp} ${map} ${hr}`]).toEqual(shown);
});

it('typing a new systolic pressure doesn’t bring back an old diastolic pressure', () => {
  const { card, shownCard } = fieldsFor(NEWER);
  const typeIn = (latest: BedsideCard) => ({ ...latest, params: { ...latest.params, sbp: '130' } });
  // The stored card still holds the diastolic 41, which is older than the recorded 77. The new 130
  // must not be paired with it.
  const next = timestampedCardEdit(typeIn, NOW, 0, shownCard)(card);
  expect(shownCard(next).params).toMatchObject({ sbp: '130', dbp: '' });
});

/**
 * The desk calls the field `lac` and the card `lactate`. `params` maps one to the other, so both
 * are compared with the same recorded value.
 */
const BLOOD_GAS = {
  enabled: true,
  agent: 'emergency',
  fields: [{ key: 'lac', type: 'number' }],
  sentence: { parts: { lac: { kind: 'number', from: 'lac' } } },
  params: [{ name: 'lactate', from: 'lac' }],
};

it('the doctor can still change a field after a newer value from the patient record has appeared there', async () => {
  vi.useFakeTimers();
  network.answer = () => ({ body: BLOOD_GAS });
  const desk = createDesk({ agent, pid: '12' });
  const close = desk.open();
  await vi.advanceTimersByTimeAsync(0);
  let card: BedsideCard = EMPTY_CARD;
  let wardPatient = newPatient('12');

  const fields = () => {
    const sources = { wardPatient, profile: agent.defaults, desk: desk.get(), card };
    return shownFields(sources, resolveSubjectFacts(agent, { ...sources, attach: true }));
  };
  const shown = () => [fields().values.lac, fields().shownCard(card).params.lactate];
  async function press(digit: string) {
    const { values, shownCard } = fields();
    // The digit is added to the shown text, not the stored one: after the recorded 4 has emptied
    // the fields, 1 and 2 must give 12, not 112.
    const [lac, lactate] = shown();
    // Time must pass first, so that the digit is newer than the record's value.
    await vi.advanceTimersByTimeAsync(1000);
    void desk.actions.setValues({ ...values, lac: `${lac}${digit}` }, values);
    const write = (latest: BedsideCard) => ({
      ...latest,
      params: { ...latest.params, lactate: `${lactate ?? ''}${digit}` },
    });
    card = timestampedCardEdit(write, Date.now(), 0, shownCard)(card);
  }

  await press('1');
  expect(shown()).toEqual(['1', '1']);
  await vi.advanceTimersByTimeAsync(1000);
  wardPatient = { ...wardPatient, vitals: { lactate: '4' }, vitalsAt: { lactate: Date.now() } };
  expect(shown()).toEqual(['', '']);
  await press('1');
  await press('2');
  expect(shown()).toEqual(['12', '12']);
  close();
  vi.useRealTimers();
});
