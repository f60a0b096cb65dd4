import { PATIENT_FORMS } from '#/generated/catalogueSummaries';
import { fillSlots, type Params, type Slot } from '#/tools/prefill/fillSlots';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams, patientTimes } from '#/workbench/patients/patientParams';
import { MEASURED_TOGETHER, olderPressureHalf, withoutValuesOfOlderSamples } from '#/workbench/patients/valueTimes';

export const fillableSlots = (toolKey: string): readonly Slot[] =>
  PATIENT_FORMS.find(form => form.key === toolKey)?.slots ?? [];

/** Returns a function that fills a calculator with the patient's present values and `estimates`, such as the eGFR. */
export function createPatientFiller(patient: WardPatient, estimates: Params = {}) {
  const params: Params = { ...patientParams(patient), ...estimates };
  const times = patientTimes(patient);
  const pressureOfEarlierTime = olderPressureHalf(times);
  return (slots: readonly Slot[]) => {
    const usedParams = Object.fromEntries(slots.map(({ param }) => [param, params[param]]));
    // A systolic and a diastolic pressure from different measurements must not be combined.
    const needsBothPressures = usedParams.sbp && usedParams.dbp;
    if (needsBothPressures && pressureOfEarlierTime) delete usedParams[pressureOfEarlierTime];
    const measuredTogether = withoutValuesOfOlderSamples(usedParams, times, MEASURED_TOGETHER);
    return fillSlots(slots, measuredTogether);
  };
}
