import { asNumber, isRecord } from '#/core/state/json';
import { type DeskField, type DeskForm, findField, optionLabels } from './deskForm';
import { type DeskValues, isExpired, listAt, readScores, textAt } from './deskValues';

/** The format number of stored values from obstetric forms, and from forms with only simple fields. */
export const OBSTETRIC_VERSION = 2;

export const FETUS_LETTERS = ['A', 'B', 'C'];

export function obstetricEmpty(deskForm: DeskForm): DeskValues {
  const lockedSexField = deskForm.common.find(({ type }) => type === 'locked');
  return {
    v: OBSTETRIC_VERSION,
    savedAt: 0,
    scores: [],
    age: '',
    sex: lockedSexField?.value ?? '',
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

/** Returns the visible fields: they depend on whether the patient is pregnant, has given birth or neither. */
export function obstetricVisible(deskForm: DeskForm, values: DeskValues): string[] {
  const state = textAt(values, 'state');
  if (!state) return [];
  const isVisible = ({ showWhen, states: fieldStates }: DeskField) => {
    const states = showWhen?.state ?? fieldStates;
    return !states || states.includes(state);
  };
  return deskForm.fields.filter(isVisible).map(({ key }) => key);
}

/** The typed heart rates of up to three fetuses: always three texts, empty for a fetus that doesn't exist. */
export const heartRateSlots = (values: DeskValues) => FETUS_LETTERS.map((_, slot) => listAt(values, 'fhr')[slot] ?? '');

/** The chosen option for the number of fetuses, and the heart rate of each fetus as typed. */
export function fetuses(deskForm: DeskForm, values: DeskValues) {
  const option = findField(deskForm, 'fetus')?.options.find(({ key }) => key && key === values.fetus);
  return { option, rates: heartRateSlots(values).slice(0, option?.n ?? 0) };
}

export function obstetricRevive(stored: unknown, deskForm: DeskForm, now: number): DeskValues {
  const empty = obstetricEmpty(deskForm);
  if (!isRecord(stored) || stored.v !== OBSTETRIC_VERSION) return empty;
  const savedAt = asNumber(stored.savedAt);
  if (isExpired(savedAt, deskForm.clearAfterHours, now)) return empty;
  const values = { ...empty, ...stored, savedAt, scores: readScores(stored.scores) };
  const offered = optionLabels(findField(deskForm, 'risks'));
  return {
    ...values,
    fhr: heartRateSlots(values),
    risks: listAt(values, 'risks').filter(risk => offered.length === 0 || offered.includes(risk)),
    contractions: Boolean(stored.contractions),
  };
}
