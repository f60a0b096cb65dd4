import { useDeferredValue } from 'react';
import { useHasRendered } from '#/core/state/useHasRendered';
import { useLoad } from '#/core/state/useLoad';
import { loadRegistry } from '#/tools/catalogue/loadRegistry';
import type { WardPatient } from '#/workbench/patients/patient';
import { type AutoScore, autoScores } from './autoScores';

/** A patient's scores. Neither the screen nor a keystroke waits for them: they are null until they have followed. */
export function useAutoScores(patient: WardPatient, limit: number): AutoScore[] | null {
  const calculators = useLoad(useHasRendered() ? 'calculators' : null, loadRegistry).data;
  const scored = useDeferredValue(calculators && patient);
  return scored?.id === patient.id ? autoScores(scored, limit) : null;
}
