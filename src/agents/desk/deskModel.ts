import { formHasPatientData, formParams, formSentence } from '#/agents/deskForm/anyDeskForm';
import { type DeskForm, isGenericForm } from '#/agents/deskForm/deskForm';
import { type DeskValues, textAt } from '#/agents/deskForm/deskValues';
import { genericEmpty, genericRevive } from '#/agents/deskForm/genericDesk';
import { fetuses, obstetricEmpty, obstetricRevive, obstetricVisible } from '#/agents/deskForm/obstetricDesk';
import { type Bounds, valueWithin } from '#/bedside/numbers/decimal';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import type { PatientValues } from '#/core/agents/client/records';
import { asRecord } from '#/core/state/json';
import { readTimes, type Times } from '#/core/values/times';
import { EMPTY_SHIFT, MINIMAL_DESK_KEYS, reviveMinimalDesk, shiftParams, shiftSentence } from './minimalDesk';

/**
 * In this folder, "desk" means the values that the doctor has typed about one person into the form above an agent's
 * questions. Some agents have a form of their own. All others use a standard form with five fields (`minimalDesk.ts`).
 */

export type DeskState = {
  /** True after the first try to read the storage. */
  ready: boolean;
  /** True while the agent's form is loaded for the first time. Before that, the fields are unknown. */
  awaitsForm?: boolean;
  /** True if the storage could not be read. It may hold more values than the screen shows. */
  hasReadingFailed?: boolean;
  /** When the doctor began to ask about the present person. Older values are about another person. */
  episodeStart?: number;
  /**
   * When the doctor began to ask about the previous person, whose values can be brought back. 0 for the first person.
   * Undefined if the doctor has cleared the values, because then there is nothing to bring back.
   */
  previousEpisodeStart?: number;
  deskForm: DeskForm | null;
  values: DeskValues;
  /** When the symptoms began, as typed: "HH:MM" once it is complete. */
  onset: string;
  /** When `onset` was typed. `onset` is only a time of day, so this shows on which day the symptoms began. */
  onsetAt?: number;
  /** Allergies, pregnancy and other risks of drugs. Always empty for a ward patient: the patient record has them. */
  safety: SafetyRecord;
};

type FormOrNone = DeskForm | null;

export function emptyDesk(deskForm: FormOrNone): DeskValues {
  if (!deskForm) return { ...EMPTY_SHIFT };
  return isGenericForm(deskForm) ? genericEmpty(deskForm) : obstetricEmpty(deskForm);
}

function reviveEntries(stored: unknown, deskForm: FormOrNone, now: number): DeskValues {
  if (!deskForm) return reviveMinimalDesk(stored, now);
  return isGenericForm(deskForm) ? genericRevive(stored, deskForm, now) : obstetricRevive(stored, deskForm, now);
}

/** Returns the stored values of a form. All are empty if they have expired by `now` or belong to another form. */
export const reviveDesk = (stored: unknown, deskForm: FormOrNone, now = Date.now()): DeskValues => ({
  ...reviveEntries(stored, deskForm, now),
  at: readTimes(asRecord(stored).at),
});

export const hasPatientData = (deskForm: FormOrNone, values: DeskValues): boolean =>
  deskForm ? formHasPatientData(deskForm, values) : MINIMAL_DESK_KEYS.some(key => textAt(values, key));

export const deskSentence = (deskForm: FormOrNone, values: DeskValues): string =>
  deskForm ? formSentence(deskForm, values) : shiftSentence(values);

export const deskParams = (deskForm: FormOrNone, values: DeskValues): PatientValues['params'] =>
  deskForm ? formParams(deskForm, values) : shiftParams(values);

/** A fetal heart rate outside these bounds is a typing error. */
const PLAUSIBLE_FETAL_RATE: Bounds = [30, 240];

/** The fetal heart rates in an obstetric form. `deskParams` doesn't return them, but they can be critical, too. */
export function deskFetalHeartRates(deskForm: FormOrNone, values: DeskValues): { fhr?: readonly string[] } {
  if (!deskForm || isGenericForm(deskForm) || !obstetricVisible(deskForm, values).includes('fetus')) return {};
  const fhr = fetuses(deskForm, values).rates.filter(rate => valueWithin(rate, PLAUSIBLE_FETAL_RATE));
  return fhr.length > 0 ? { fhr } : {};
}

/** Returns the form's key for a patient's value. `param` is the name under which the service gets this value. */
const deskKeyOf = (deskForm: FormOrNone, param: string) =>
  deskForm?.paramSpecs.find(({ name }) => name === param)?.from ?? param;

/** Returns when each of the patient's values was typed, the fetal heart rates included. */
export function deskTimes(deskForm: FormOrNone, values: DeskValues): Times {
  const params = Object.keys({ ...deskParams(deskForm, values), ...deskFetalHeartRates(deskForm, values) });
  return Object.fromEntries(params.map(param => [param, values.at?.[deskKeyOf(deskForm, param)]]));
}

export const deskWithoutParams = (deskForm: FormOrNone, values: DeskValues, params: readonly string[]): DeskValues => ({
  ...values,
  ...Object.fromEntries(params.map(param => [deskKeyOf(deskForm, param), ''])),
});
