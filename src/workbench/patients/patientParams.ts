import { PLAUSIBLE, valueWithin, withoutUndefined } from '#/bedside/numbers/decimal';
import { ROOM_AIR } from '#/core/specialtyPacks/fields';
import { FORM_FIELDS } from '#/core/specialtyPacks/specialtyPacks';
import { chosen, specNumber } from '#/core/specialtyPacks/specialtyValues';
import { remembered } from '#/core/state/remembered';
import type { Times } from '#/core/values/times';
import { patientAge } from './age';
import { latestCreatinine } from './creatinine';
import type { WardPatient } from './patient';
import { olderPressureHalf, usableParams } from './valueTimes';
import { VITALS } from './vitals';

/** Numbers by parameter key, and `sex` as "M" or "F". */
type PatientParams = Readonly<Record<string, number | string>>;

export const meanPressure = ({ sbp, dbp }: { sbp?: number; dbp?: number }): number | undefined =>
  sbp && dbp ? Math.round((sbp + 2 * dbp) / 3) : undefined;

/** The forms' fields that feed a parameter. A blood gas is the patient's, whichever form is open now. */
const PARAM_FIELDS = [...FORM_FIELDS.values()].flatMap(field =>
  field.type === 'num' && field.param ? { ...field, param: field.param } : [],
);

/** A value that was typed under a key of its own, and the parameter that it is. */
type Typed = { param: string; key: string; value: number | null | undefined };

/** Every value, as far as it is plausible, whenever it was typed; anything else counts as not entered. */
function typedValues(patient: WardPatient): Typed[] {
  const { safety, vitals, spec } = patient;
  const creatinine = latestCreatinine(patient);
  return [
    { param: 'weight', key: 'weight', value: valueWithin(safety.weight, PLAUSIBLE.weight) },
    { param: 'cr', key: creatinine.key, value: creatinine.cr },
    ...VITALS.map(({ key, lo, hi }) => ({ param: key, key, value: valueWithin(vitals[key], [lo, hi]) })),
    ...PARAM_FIELDS.map(field => ({ ...field, value: specNumber(field, spec[field.key]) })),
  ];
}

/** Of several values of one parameter the newest. */
const newestValues = remembered((patient: WardPatient): Typed[] => {
  const { vitalsAt } = patient;
  const newest = new Map<string, Typed>();
  for (const typed of typedValues(patient)) {
    const before = newest.get(typed.param);
    if (typed.value == null || (before && (vitalsAt[before.key] ?? 0) > (vitalsAt[typed.key] ?? 0))) continue;
    newest.set(typed.param, typed);
  }
  return [...newest.values()];
});

/** Every parameter that is a number, however old. */
export function patientNumbers(patient: WardPatient): Record<string, number> {
  const typed = newestValues(patient).map(({ param, value }) => [param, value]);
  const numbers: Record<string, number | undefined> = { age: patientAge(patient), ...Object.fromEntries(typed) };
  if (!olderPressureHalf(patient.vitalsAt)) numbers.map = meanPressure(numbers);
  return withoutUndefined(numbers) as Record<string, number>;
}

/** When each of a patient's values was typed, by its own key, and by that of the parameter that it is. */
export const patientTimes = (patient: WardPatient): Times => ({
  ...patient.vitalsAt,
  ...Object.fromEntries(newestValues(patient).map(({ param, key }) => [param, patient.vitalsAt[key]])),
});

/** All that is known of the patient, with the time of each. */
export function timedPatientParams(patient: WardPatient | null | undefined) {
  if (!patient) return { params: {}, at: {} };
  const params: PatientParams = { ...patientNumbers(patient), ...(patient.sex && { sex: patient.sex }) };
  return { params, at: patientTimes(patient) };
}

/** What a calculation may rest on now. */
export function patientParams(patient: WardPatient | null | undefined, now = Date.now()): PatientParams {
  const { params, at } = timedPatientParams(patient);
  return usableParams(params, at, now);
}

/** The patient as if some of the parameters had not been entered. */
export function patientWithoutParams(patient: WardPatient, params: readonly string[]): WardPatient {
  const empty = (keys: readonly string[]) => Object.fromEntries(keys.map(key => [key, '']));
  const fields = PARAM_FIELDS.filter(({ param }) => params.includes(param)).map(({ key }) => key);
  return {
    ...patient,
    age: params.includes('age') ? '' : patient.age,
    sex: params.includes('sex') ? '' : patient.sex,
    vitals: { ...patient.vitals, ...empty(params) },
    safety: { ...patient.safety, ...empty(params) },
    spec: { ...patient.spec, ...empty(fields) },
  };
}

const ROOM_AIR_FIO2 = 21;

export const isOxygenStated = (patient: WardPatient): boolean =>
  Boolean(patient.o2 || chosen(patient, 'o2mode') || patientNumbers(patient).fio2);

/** By the last blood gas too, unless 未吸氧 was chosen since, on whichever form. */
export function onOxygen(patient: WardPatient): boolean {
  const { o2, spec, vitalsAt } = patient;
  const onAirSince = Math.max(vitalsAt.o2 ?? 0, (spec.o2mode === ROOM_AIR && vitalsAt.o2mode) || 0);
  return (
    o2 === 'o2' ||
    (chosen(patient, 'o2mode') ?? ROOM_AIR) !== ROOM_AIR ||
    ((patientNumbers(patient).fio2 ?? 0) > ROOM_AIR_FIO2 && (vitalsAt.fio2 ?? 0) >= onAirSince)
  );
}
