import { type FormState, valuesTypedInForm } from '#/tools/form/formState';
import type { ToolValues } from '#/tools/types';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams, patientTimes } from '#/workbench/patients/patientParams';
import { isLabValue, isOfLastDay, isRecent, savedAt, TIMELESS } from '#/workbench/patients/valueTimes';
import { dueText } from '#/workbench/reminders/due';
import { fillableSlots } from './patientFiller';

export const WARNING_SIGNS: Readonly<Record<string, readonly string[]>> = {
  news2: ['rr', 'spo2', 'sbp', 'hr', 'temp', 'gcs'],
  qsofa: ['rr', 'sbp', 'gcs'],
  curb65: ['rr', 'sbp', 'gcs'],
};

const isWarningScore = (toolKey: string) => toolKey in WARNING_SIGNS;

/** The keys of the patient's values that a score uses. For other scores, the app takes them from the filled inputs. */
const PARAMS_BY_SCORE: Readonly<Record<string, readonly string[]>> = {
  hasbled: ['sbp', 'cr'],
  nyha: ['nyha'],
  mrs: ['mrs'],
};

/** The time at which a score's values were measured. `isFromLabOnly` is true if all come from the laboratory. */
export type MeasurementTime = { at: number; isFromLabOnly: boolean };

const JUST_NOW: MeasurementTime = { at: Infinity, isFromLabOnly: false };
const [newestOf, oldestOf] = [Math.max, Math.min];

function paramsUsedBy(toolKey: string, filledInputs: ToolValues): readonly string[] {
  const fixedParams = WARNING_SIGNS[toolKey] ?? PARAMS_BY_SCORE[toolKey];
  if (fixedParams) return fixedParams;
  const filledSlots = fillableSlots(toolKey).filter(({ input }) => filledInputs[input]);
  // The eGFR has no time of its own, so the time of the creatinine is used.
  return filledSlots.map(({ param }) => (param === 'egfr' ? 'cr' : param));
}

/**
 * Returns a function that says when a score's values were measured: the time of the oldest value. For warning scores
 * such as NEWS2, `chooseSignTime` takes the time of the newest vital sign (by default) or of the oldest one.
 */
export function measurementTimeFinder(patient: WardPatient, chooseSignTime = newestOf) {
  const [params, times] = [patientParams(patient), patientTimes(patient)];
  return (toolKey: string, filledInputs: ToolValues): MeasurementTime => {
    const timedParams = paramsUsedBy(toolKey, filledInputs).filter(
      key => !TIMELESS.includes(key) && (params[key] ?? patient.spec[key]) && savedAt(times, key),
    );
    if (timedParams.length === 0) return JUST_NOW;
    const chooseTime = isWarningScore(toolKey) ? chooseSignTime : oldestOf;
    const at = chooseTime(...timedParams.map(key => savedAt(times, key)));
    // An FiO₂ alone is no laboratory value, but a setting of the oxygen supply, and gets old as fast as a vital sign.
    const isOnlyOxygenSetting = timedParams.join() === 'fio2';
    return { at, isFromLabOnly: timedParams.every(isLabValue) && !isOnlyOxygenSetting };
  };
}

/** The inputs of warning scores that are not vital signs: oxygen, age and urea. */
const INPUTS_OTHER_THAN_VITAL_SIGNS: readonly string[] = ['o2', 'age', 'u'];

/** Returns when a form's values were measured. Uses the oldest time, because the form shows one time for all values. */
export function formMeasurementTime(toolKey: string, patient: WardPatient, form: FormState): MeasurementTime {
  const unchangedFromRecord = Object.entries(form.fromPatient).filter(([key, value]) => form.values[key] === value);
  if (unchangedFromRecord.length === 0) return JUST_NOW;

  const hasNewVitalSign = Object.keys(valuesTypedInForm(form)).some(
    key => !INPUTS_OTHER_THAN_VITAL_SIGNS.includes(key),
  );
  const isNewRoundOfMeasuring = isWarningScore(toolKey) && hasNewVitalSign;
  if (isNewRoundOfMeasuring) return JUST_NOW;

  const timeOfOldestValue = measurementTimeFinder(patient, oldestOf);
  return timeOfOldestValue(toolKey, Object.fromEntries(unchangedFromRecord));
}

/** Returns the time of values that are no longer recent: "12/26 08:00". Otherwise an empty text. */
export const staleTimeText = ({ at }: MeasurementTime): string => (isRecent(at, Date.now()) ? '' : dueText(at));

/** True if the values are new enough for a green result. Laboratory values hold for a day, others for two hours. */
export const isStillReassuring = ({ at, isFromLabOnly }: MeasurementTime): boolean =>
  (isFromLabOnly ? isOfLastDay : isRecent)(at, Date.now());
