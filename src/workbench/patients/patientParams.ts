import { PLAUSIBLE, valueWithin, withoutUndefined } from '#/bedside/numbers/decimal';
import { ROOM_AIR } from '#/core/specialtyPacks/fields';
import { FORM_FIELDS } from '#/core/specialtyPacks/specialtyPacks';
import { chosen, specNumber } from '#/core/specialtyPacks/specialtyValues';
import { memoizeByObject } from '#/core/state/memoize';
import type { Times } from '#/core/values/times';
import { patientAge } from './age';
import { latestCreatinine } from './creatinine';
import type { WardPatient } from './patient';
import { olderPressureHalf, usableParams } from './valueTimes';
import { plausibleVital, VITALS } from './vitals';

/** The patient's values by the keys that calculators use: all numbers, and `sex` as "M" or "F". */
type PatientParams = Readonly<Record<string, number | string>>;

export const meanPressure = ({ sbp, dbp }: { sbp?: number; dbp?: number }): number | undefined =>
  sbp && dbp ? Math.round((sbp + 2 * dbp) / 3) : undefined;

/** The fields that calculators use, from all specialties' forms: a patient may have values from several forms. */
const PARAM_FIELDS = [...FORM_FIELDS.values()].flatMap(field =>
  field.type === 'num' && field.param ? { ...field, param: field.param } : [],
);

/** A typed value. `key` is the key under which the record stores it, `param` the key that calculators use. */
type TypedParam = { param: string; key: string; value: number | null | undefined };

/** Returns all typed values, also old ones. An implausible value counts as missing. */
function typedValues(patient: WardPatient): TypedParam[] {
  const { safety, vitals, spec } = patient;
  const creatinine = latestCreatinine(patient);
  return [
    { param: 'weight', key: 'weight', value: valueWithin(safety.weight, PLAUSIBLE.weight) },
    { param: 'cr', key: creatinine.key, value: creatinine.cr },
    ...VITALS.map(vital => ({ param: vital.key, key: vital.key, value: plausibleVital(vital, vitals) })),
    ...PARAM_FIELDS.map(field => ({ ...field, value: specNumber(field, spec[field.key]) })),
  ];
}

const newestValues = memoizeByObject((patient: WardPatient): TypedParam[] => {
  const { vitalsAt } = patient;
  const newest = new Map<string, TypedParam>();
  for (const typed of typedValues(patient)) {
    const found = newest.get(typed.param);
    const isOlder = found !== undefined && (vitalsAt[found.key] ?? 0) > (vitalsAt[typed.key] ?? 0);
    if (typed.value != null && !isOlder) newest.set(typed.param, typed);
  }
  return [...newest.values()];
});

/** Returns all numbers that were typed for the patient, also old ones, by the keys that calculators use. */
export function patientNumbers(patient: WardPatient): Record<string, number> {
  const typed = newestValues(patient).map(({ param, value }) => [param, value]);
  const numbers: Record<string, number | undefined> = { age: patientAge(patient), ...Object.fromEntries(typed) };
  if (!olderPressureHalf(patient.vitalsAt)) numbers.map = meanPressure(numbers);
  return withoutUndefined(numbers) as Record<string, number>;
}

/** Returns the time of each typed value, under its key in the record (`scr`) and under the calculators' key (`cr`). */
export const patientTimes = (patient: WardPatient): Times => ({
  ...patient.vitalsAt,
  ...Object.fromEntries(newestValues(patient).map(({ param, key }) => [param, patient.vitalsAt[key]])),
});

/** Returns all values that calculators can use, also old ones, with their times. */
export function timedPatientParams(patient: WardPatient | null | undefined) {
  if (!patient) return { params: {}, at: {} };
  const params: PatientParams = { ...patientNumbers(patient), ...(patient.sex && { sex: patient.sex }) };
  return { params, at: patientTimes(patient) };
}

/** Returns those of the patient's values that are new enough for a calculation. */
export function patientParams(patient: WardPatient | null | undefined, now = Date.now()): PatientParams {
  const { params, at } = timedPatientParams(patient);
  return usableParams(params, at, now);
}

export function patientWithoutParams(patient: WardPatient, params: readonly string[]): WardPatient {
  const emptyValues = (keys: readonly string[]) => Object.fromEntries(keys.map(key => [key, '']));
  const keysOnForms = PARAM_FIELDS.filter(({ param }) => params.includes(param)).map(({ key }) => key);
  return {
    ...patient,
    age: params.includes('age') ? '' : patient.age,
    sex: params.includes('sex') ? '' : patient.sex,
    vitals: { ...patient.vitals, ...emptyValues(params) },
    safety: { ...patient.safety, ...emptyValues(params) },
    spec: { ...patient.spec, ...emptyValues(keysOnForms) },
  };
}

const ROOM_AIR_FIO2 = 21;

export const isOxygenStated = (patient: WardPatient): boolean =>
  Boolean(patient.o2 || chosen(patient, 'o2mode') || patientNumbers(patient).fio2);

/** True if the patient gets oxygen. A blood gas under oxygen is enough, unless 未吸氧 (no oxygen) was chosen later. */
export function onOxygen(patient: WardPatient): boolean {
  const { o2, spec, vitalsAt } = patient;
  const isVentilated = (chosen(patient, 'o2mode') ?? ROOM_AIR) !== ROOM_AIR;
  if (o2 === 'o2' || isVentilated) return true;
  const hadOxygenAtBloodGas = (patientNumbers(patient).fio2 ?? 0) > ROOM_AIR_FIO2;
  const noOxygenInVitalsAt = vitalsAt.o2 ?? 0;
  const noOxygenInSpecialtyFormAt = (spec.o2mode === ROOM_AIR ? vitalsAt.o2mode : undefined) ?? 0;
  const isBloodGasNewest = (vitalsAt.fio2 ?? 0) >= Math.max(noOxygenInVitalsAt, noOxygenInSpecialtyFormAt);
  return hadOxygenAtBloodGas && isBloodGasNewest;
}
