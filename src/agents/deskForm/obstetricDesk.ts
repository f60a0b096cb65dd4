import { asNumber, isRecord } from '#/core/state/json';
import { type DeskForm, fieldOf, labelsOf } from './deskForm';
import { type DeskValues, isExpired, listAt, readScores, textAt } from './deskValues';

/** The desk of an obstetric form; a plain form has the same one. */

export const OBSTETRIC_VERSION = 2;

export const FETUS_LETTERS = ['A', 'B', 'C'];

export function obstetricEmpty(deskForm: DeskForm): DeskValues {
  return {
    v: OBSTETRIC_VERSION,
    savedAt: 0,
    scores: [],
    age: '',
    sex: deskForm.common.find(({ type }) => type === 'locked')?.value ?? '',
    cr: '',
    sbp: '',
    dbp: '',
    state: '',
    gaW: '',
    gaD: '',
    g: '',
    p: '',
    a: '',
    fetus: '',
    fhr: ['', '', ''],
    contractions: false,
    dilation: '',
    risks: [],
    riskOther: '',
    delivery: '',
    ppDay: '',
    lmp: '',
  };
}

/** The patient's state chooses the fields; without one there are none. */
export function obstetricVisible(deskForm: DeskForm, values: DeskValues): string[] {
  const state = textAt(values, 'state');
  if (!state) return [];
  return deskForm.fields
    .filter(field => (field.showWhen?.state ?? field.states)?.includes(state) !== false)
    .map(({ key }) => key);
}

/** All three slots, whatever the number of fetuses. */
export const heartRateSlots = (values: DeskValues) => FETUS_LETTERS.map((_, slot) => listAt(values, 'fhr')[slot] ?? '');

/** The chosen number of fetuses, with the heart rate of each as typed. */
export function fetuses(deskForm: DeskForm, values: DeskValues) {
  const option = fieldOf(deskForm, 'fetus')?.options.find(({ key }) => key && key === values.fetus);
  return { option, rates: heartRateSlots(values).slice(0, option?.n ?? 0) };
}

export function obstetricRevive(stored: unknown, deskForm: DeskForm, now: number): DeskValues {
  const empty = obstetricEmpty(deskForm);
  if (!isRecord(stored) || stored.v !== OBSTETRIC_VERSION) return empty;
  const savedAt = asNumber(stored.savedAt);
  if (isExpired(savedAt, deskForm.clearAfterHours, now)) return empty;
  const values = { ...empty, ...stored, savedAt, scores: readScores(stored.scores) };
  const offered = labelsOf(fieldOf(deskForm, 'risks'));
  return {
    ...values,
    fhr: heartRateSlots(values),
    risks: listAt(values, 'risks').filter(risk => offered.length === 0 || offered.includes(risk)),
    contractions: Boolean(stored.contractions),
  };
}
