import { LIVER_OPTIONS, type SafetyRecord } from '#/bedside/safety/safetyRecord';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import type { WardPatient } from './patient';

const NO_RENAL_REPLACEMENT = '无';
const UNDELIVERED = '未分娩';

/** Values of an earlier specialty stay in the record: only an answer that the present form shows counts. */
function chosen({ specId, spec }: WardPatient, key: string): string | undefined {
  const field = patientPack(specId).fields.find(field => field.key === key);
  return field?.type === 'select' ? field.options.find(option => option === spec[key]) : undefined;
}

/** The weeks stay in the form after the birth, so they count only while nothing tells of one. */
const isPregnant = (patient: WardPatient): boolean =>
  patient.specId === 'obgyn' &&
  /[1-9]/.test(patient.spec.ga ?? '') &&
  (chosen(patient, 'delivery') ?? UNDELIVERED) === UNDELIVERED &&
  !`${patient.dxType}${patient.dx}`.includes('产后');

/** The safety record, with what the specialty's form says where the record is silent. */
export function patientSafety(patient: WardPatient): SafetyRecord {
  const { renal, liver, preg } = patient.safety;
  const replaced = (chosen(patient, 'rrt') ?? NO_RENAL_REPLACEMENT) !== NO_RENAL_REPLACEMENT;
  return {
    ...patient.safety,
    // Also over an acute injury: on CRRT its creatinine may look normal.
    renal: replaced ? 'dialysis' : renal,
    liver: liver || (LIVER_OPTIONS.find(({ key }) => key === chosen(patient, 'child'))?.key ?? ''),
    preg: preg || (isPregnant(patient) ? 'preg' : ''),
  };
}
