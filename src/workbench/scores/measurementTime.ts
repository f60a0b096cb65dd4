import { type FormState, typedValues } from '#/tools/form/formState';
import type { ToolValues } from '#/tools/types';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams, patientTimes } from '#/workbench/patients/patientParams';
import { isLabValue, isOfLastDay, isRecent, savedAt, TIMELESS } from '#/workbench/patients/valueTimes';
import { dueText } from '#/workbench/reminders/due';
import { fillableSlots } from './patientFiller';

/** The vital signs that a warning score adds up although some were not measured again with the others. */
export const WARNING_SIGNS: Readonly<Record<string, readonly string[]>> = {
  news2: ['rr', 'spo2', 'sbp', 'hr', 'temp', 'gcs'],
  qsofa: ['rr', 'sbp', 'gcs'],
  curb65: ['rr', 'sbp', 'gcs'],
};

/** What other scores without slots rest on. */
const DERIVED_FROM: Readonly<Record<string, readonly string[]>> = {
  hasbled: ['sbp', 'cr'],
  nyha: ['nyha'],
  mrs: ['mrs'],
};

/** When a score's values were saved. */
export type MeasurementTime = { at: number; ofLaboratory: boolean };

const JUST_NOW: MeasurementTime = { at: Infinity, ofLaboratory: false };

/**
 * Tells of a patient's scores when they were measured: a warning score is as new as its newest sign, any other as the
 * oldest of the values that fill its form.
 */
export function measurementTimeFinder(patient: WardPatient, ofSigns = Math.max) {
  const [params, times] = [patientParams(patient), patientTimes(patient)];
  return (toolKey: string, filled: ToolValues): MeasurementTime => {
    const signs = WARNING_SIGNS[toolKey];
    const slots = fillableSlots(toolKey).filter(({ input }) => filled[input]);
    const restsOn = signs ?? DERIVED_FROM[toolKey] ?? slots.map(({ param }) => (param === 'egfr' ? 'cr' : param));
    const timed = restsOn.filter(
      key => !TIMELESS.includes(key) && (params[key] ?? patient.spec[key]) && savedAt(times, key),
    );
    if (timed.length === 0) return JUST_NOW;
    const at = (signs ? ofSigns : Math.min)(...timed.map(key => savedAt(times, key)));
    // Without its blood gas the oxygen is a setting, which changes as the signs do.
    return { at, ofLaboratory: timed.every(isLabValue) && timed.join() !== 'fio2' };
  };
}

/** In these forms not everything is a sign that was measured. */
const NO_SIGNS: readonly string[] = ['o2', 'age', 'u'];

/**
 * The same for a form that the patient has filled, as far as nobody has typed over it. There nothing else tells that some
 * of the signs are older, so the oldest counts.
 */
export function formMeasurementTime(toolKey: string, patient: WardPatient, form: FormState): MeasurementTime {
  const own = Object.entries(form.fromPatient).filter(([key, value]) => form.values[key] === value);
  const typed = Object.entries(typedValues(form)).filter(([key, value]) => form.linked?.[key] !== value);
  const typedOver = typed.some(([key]) => !NO_SIGNS.includes(key));
  const measuredAgain = WARNING_SIGNS[toolKey] && typedOver;
  return own.length > 0 && !measuredAgain
    ? measurementTimeFinder(patient, Math.min)(toolKey, Object.fromEntries(own))
    : JUST_NOW;
}

/** "12/26 08:00" of a score that no longer tells how the patient is now. */
export const staleTimeText = ({ at }: MeasurementTime, now = Date.now()): string =>
  isRecent(at, now) ? '' : dueText(at, now);

/** A laboratory's values hold for a day. */
export const isStillReassuring = ({ at, ofLaboratory }: MeasurementTime, now = Date.now()): boolean =>
  (ofLaboratory ? isOfLastDay : isRecent)(at, now);
