import { PATIENT_FORMS } from '#/generated/catalogueSummaries';
import { fillSlots, type Params, type Slot } from '#/tools/prefill/fillSlots';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams, patientTimes } from '#/workbench/patients/patientParams';
import { olderPressureHalf, READINGS, withoutOlderInSample } from '#/workbench/patients/valueTimes';

/** What a ward patient can fill of a tool. */
export const fillableSlots = (toolKey: string): readonly Slot[] =>
  PATIENT_FORMS.find(form => form.key === toolKey)?.slots ?? [];

/** Fills forms with what the patient has for them now, and with what was estimated from that. */
export function createPatientFiller(patient: WardPatient, estimates: Params = {}) {
  const params: Params = { ...patientParams(patient), ...estimates };
  const times = patientTimes(patient);
  return (slots: readonly Slot[]) => {
    const asked = Object.fromEntries(slots.map(({ param }) => [param, params[param]]));
    const older = olderPressureHalf(times);
    if (older && asked.sbp && asked.dbp) delete asked[older];
    return fillSlots(slots, withoutOlderInSample(asked, times, READINGS));
  };
}
