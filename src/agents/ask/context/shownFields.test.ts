import { expect, it } from 'vitest';
import { type BedsideCard, EMPTY_CARD, typedInto } from '#/agents/profile/bedsideCard';
import { getAgent } from '#/agents/registry/registry';
import { emptyDesk } from '#/bedside/desk/deskModel';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { HOUR } from '#/core/time/durations';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { knownOf } from './known';
import { shownFields } from './shownFields';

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
  return { card: places.card, ...shownFields(places, knownOf(agent, { ...places, attach: true })) };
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
  const next = typedInto(latest => typeIn(cardShown(latest)))(card);
  expect(cardShown(next).params).toMatchObject({ sbp: '130', dbp: '' });
});
