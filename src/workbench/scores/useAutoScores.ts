import { useDeferredValue } from 'react';
import { useHasRendered } from '#/core/state/useHasRendered';
import { useLoad } from '#/core/state/useLoad';
import { loadRegistry } from '#/tools/catalogue/loadRegistry';
import type { WardPatient } from '#/workbench/patients/patient';
import { type AutoScore, autoScores } from './autoScores';

/** Returns the patient's scores. Null until they are calculated, because the screen doesn't wait for them. */
export function useAutoScores(patient: WardPatient, limit: number): AutoScore[] | null {
  const calculators = useLoad(useHasRendered() ? 'calculators' : null, loadRegistry).data;
  const scored = useDeferredValue(calculators && patient);
  return scored?.id === patient.id ? autoScores(scored, limit) : null;
}
