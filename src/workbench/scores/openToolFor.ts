import { router } from 'expo-router';
import type { WardPatient } from '#/workbench/patients/patient';
import { toolPrefill } from './toolPrefill';

/** Opens a tool with what the patient has for it. */
export function openToolFor(key: string, patient: WardPatient | null): void {
  const v = toolPrefill(key, patient);
  router.push({ pathname: '/tool/[key]', params: v ? { key, v } : { key } });
}
