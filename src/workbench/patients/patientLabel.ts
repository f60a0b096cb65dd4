import { joinWithDots } from '#/core/text/joinTexts';
import { ageAndSex } from '#/workbench/wording';
import { babyAgeText } from './age';
import { isInCare, type WardPatient } from './patient';

export const patientLabel = (patient: WardPatient): string =>
  joinWithDots(patient.alias.trim() || '未命名', ageAndSex(patient, '', babyAgeText(patient)));

/** Returns the patient's bed. Age and sex are added if another ward patient has the same bed. */
export function shortLabel(patient: WardPatient, ward: readonly WardPatient[], unnamed = '未命名'): string {
  const { id, alias } = patient;
  const isShared = ward.some(other => other.id !== id && isInCare(other) && other.alias.trim() === alias.trim());
  return isShared ? patientLabel(patient) : alias.trim() || unnamed;
}
