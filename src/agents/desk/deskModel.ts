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

/** A desk's values under the agent's desk form or, without one, as the minimal desk. */

export type DeskState = {
  /** What is stored has been read. */
  ready: boolean;
  /** The phone has never had the agent's desk form: what is typed before it comes wouldn't be shown in it. */
  awaitsForm?: boolean;
  /** What is stored could not be read: the desk may hold more than it shows. */
  unread?: boolean;
  /** Since when what is typed here is this patient's: the desk was cleared, or a question was about somebody else. */
  episodeStart?: number;
  /** The same of the last patient whose values are still kept; 0 for the desk's first one. */
  previousEpisodeStart?: number;
  deskForm: DeskForm | null;
  values: DeskValues;
  /** As typed; "HH:MM" when it is complete. */
  onset: string;
  /** When the onset was typed, which tells its day. */
  onsetAt?: number;
  /** Always empty at a ward patient's desk: the patient's record holds it. */
  safety: SafetyRecord;
};

type FormOrNone = DeskForm | null;

export function emptyDesk(deskForm: FormOrNone): DeskValues {
  if (!deskForm) return { ...EMPTY_SHIFT };
  return isGenericForm(deskForm) ? genericEmpty(deskForm) : obstetricEmpty(deskForm);
}

function revived(stored: unknown, deskForm: FormOrNone, now: number): DeskValues {
  if (!deskForm) return reviveMinimalDesk(stored, now);
  return isGenericForm(deskForm) ? genericRevive(stored, deskForm, now) : obstetricRevive(stored, deskForm, now);
}

export const reviveDesk = (stored: unknown, deskForm: FormOrNone, now = Date.now()): DeskValues => ({
  ...revived(stored, deskForm, now),
  at: readTimes(asRecord(stored).at),
});

export const hasPatientData = (deskForm: FormOrNone, values: DeskValues): boolean =>
  deskForm ? formHasPatientData(deskForm, values) : MINIMAL_DESK_KEYS.some(key => textAt(values, key));

export const deskSentence = (deskForm: FormOrNone, values: DeskValues): string =>
  deskForm ? formSentence(deskForm, values) : shiftSentence(values);

export const deskParams = (deskForm: FormOrNone, values: DeskValues): PatientValues['params'] =>
  deskForm ? formParams(deskForm, values) : shiftParams(values);

/** Below it somebody has left out a digit. */
const FETAL_PULSE: Bounds = [30, 240];

/** What has critical limits, though the desk tells it in its sentence alone. */
export function deskFetalHeartRates(deskForm: FormOrNone, values: DeskValues): { fhr?: readonly string[] } {
  if (!deskForm || isGenericForm(deskForm) || !obstetricVisible(deskForm, values).includes('fetus')) return {};
  const fhr = fetuses(deskForm, values).rates.filter(rate => valueWithin(rate, FETAL_PULSE));
  return fhr.length > 0 ? { fhr } : {};
}

/** The key under which the desk holds a parameter. */
const keyOf = (deskForm: FormOrNone, param: string) =>
  deskForm?.paramSpecs.find(({ name }) => name === param)?.from ?? param;

/** When the desk's parameters were typed, and what else it alerts of. */
export function deskTimes(deskForm: FormOrNone, values: DeskValues): Times {
  const params = Object.keys({ ...deskParams(deskForm, values), ...deskFetalHeartRates(deskForm, values) });
  return Object.fromEntries(params.map(param => [param, values.at?.[keyOf(deskForm, param)]]));
}

/** The desk as if some of its parameters had not been typed. */
export const deskWithoutParams = (deskForm: FormOrNone, values: DeskValues, params: readonly string[]): DeskValues => ({
  ...values,
  ...Object.fromEntries(params.map(param => [keyOf(deskForm, param), ''])),
});
