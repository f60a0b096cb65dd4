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
const at = (time: number) => ({ sbp: time, dbp: time, map: time, hr: time, scores: time });
const SCORES = [{ name: '休克指数', value: 1.5, unit: '' }];

const fieldsOf = (part: Partial<WardPatient>) => {
  const places = {
    wardPatient: { ...newPatient('12'), ...part },
    profile: agent.defaults,
    desk: {
      ...{ ready: true, deskForm: null, onset: '', safety: EMPTY_SAFETY },
      values: { ...emptyDesk(null), ...PRESSURE, at: at(TYPED), scores: SCORES },
    },
    card: { ...EMPTY_CARD, params: { ...PRESSURE, map: '54', hr: '118' }, at: at(TYPED) },
  };
  return { card: places.card, ...shownFields(places, resolveSubjectFacts(agent, { ...places, attach: true })) };
};

const NEWER = { vitals: { sbp: '127', dbp: '77' }, vitalsAt: at(NOW) };
const KEPT = { keptAt: { sbp: TYPED, dbp: TYPED }, updatedAt: NOW };

it.each<[string, Partial<WardPatient>, atDesk: string, onCard: string]>([
  ['older', { ...NEWER, vitalsAt: at(TYPED - HOUR) }, '79/41 1.5', '79/41 54 118'],
  ['newer', NEWER, '/ ', '/  118'],
  ['the same, laid there from here', { vitals: PRESSURE, vitalsAt: at(TYPED), ...KEPT }, '79/41 1.5', '79/41 54 118'],
  ['newer than what was laid there', { ...NEWER, ...KEPT }, '/ ', '/  118'],
  ['gone, though these were laid there', KEPT, '/ ', '/ 54 118'],
])(
  'shows what was typed for a ward patient unless the record overrules it, whose values are %s',
  (_, part, ...shown) => {
    const { values, card, cardShown } = fieldsOf(part);
    const { sbp, dbp, map, hr } = cardShown(card).params;
    const scores = values.scores.map(({ value }) => value).join();
    expect([`${values.sbp}/${values.dbp} ${scores}`, `${sbp}/${dbp} ${map} ${hr}`]).toEqual(shown);
  },
);

it('brings no half of an overruled pressure back beside a new one', () => {
  const { card, cardShown } = fieldsOf(NEWER);
  const typeIn = (latest: BedsideCard) => ({ ...latest, params: { ...latest.params, sbp: '130' } });
  const next = timestampedCardEdit(typeIn, NOW, 0, cardShown)(card);
  expect(cardShown(next).params).toMatchObject({ sbp: '130', dbp: '' });
});

const BLOOD_GAS = {
  enabled: true,
  agent: 'emergency',
  fields: [{ key: 'lac', type: 'number' }],
  sentence: { parts: { lac: { kind: 'number', from: 'lac' } } },
  params: [{ name: 'lactate', from: 'lac' }],
};

it('takes a lactate of 12 though it was 1 at first, and 4 by the record in between', async () => {
  vi.useFakeTimers();
  network.answer = () => ({ body: BLOOD_GAS });
  const desk = createDesk({ agent, pid: '12' });
  const close = desk.open();
  await vi.advanceTimersByTimeAsync(0);
  let card: BedsideCard = EMPTY_CARD;
  let wardPatient = newPatient('12');

  const fields = () => {
    const places = { wardPatient, profile: agent.defaults, desk: desk.get(), card };
    return shownFields(places, resolveSubjectFacts(agent, { ...places, attach: true }));
  };
  const shown = () => [fields().values.lac, fields().cardShown(card).params.lactate];
  async function press(digit: string) {
    const { values, cardShown } = fields();
    const [lac, lactate] = shown();
    await vi.advanceTimersByTimeAsync(1000);
    void desk.actions.setValues({ ...values, lac: `${lac}${digit}` }, values);
    const write = (latest: BedsideCard) => ({
      ...latest,
      params: { ...latest.params, lactate: `${lactate ?? ''}${digit}` },
    });
    card = timestampedCardEdit(write, Date.now(), 0, cardShown)(card);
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
