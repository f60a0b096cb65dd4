/*
 * Gives the screens below it the workbench document, lookups by id and the operations in one
 * object. The provider subscribes to the document, replaces its patients by copies that are
 * renewed each quarter hour, and passes the result through a context to `useWorkbench`.
 */
import { createContext, type ReactNode, use, useEffect, useMemo, useSyncExternalStore } from 'react';
import { toast } from '#/core/controls';
import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { HOUR } from '#/core/time/durations';
import { useNow } from '#/core/time/useNow';
import type { WardPatient } from '#/workbench/patients/patient';
import { operations, workbench } from './workbench';
import { byId, currentPatient, type WorkbenchDoc } from './workbenchDoc';

const createWorkbenchApi = (wb: WorkbenchDoc, ready: boolean) => ({
  ...operations,
  ready,
  wb,
  active: currentPatient(wb),
  getPatient: (id: string) => byId(wb.patients, id),
  getCase: (id: string) => byId(wb.cases, id),
  getProject: (id: string) => byId(wb.projects, id),
});

export type WorkbenchApi = ReturnType<typeof createWorkbenchApi>;

const WorkbenchContext = createContext<WorkbenchApi | null>(null);

const { document, onUnsaved } = workbench;

/**
 * The keys are the patient objects of the document. An edited patient is a new object and so gets
 * a new copy at once, while the others keep theirs and don't look changed to React. Weak keys let
 * replaced patients be freed.
 */
const copiesByPatient = new WeakMap<WardPatient, { copy: WardPatient; quarterHour: number }>();

/** Returns a new copy of the patient every 15 minutes, so that React redraws how old each value is. */
function copyToRedrawAges(quarterHour: number, patient: WardPatient): WardPatient {
  const last = copiesByPatient.get(patient);
  if (last?.quarterHour === quarterHour) return last.copy;
  const copy = { ...patient };
  copiesByPatient.set(patient, { copy, quarterHour });
  return copy;
}

export function WorkbenchProvider({ children }: { children: ReactNode }) {
  const wb = useSyncExternalStore(document.subscribe, document.get);
  const ready = useSyncExternalStore(document.subscribe, document.isReady);
  // Counts quarter hours by the clock, so that a new one begins exactly at midnight, when the date changes.
  const quarterHour = Math.floor(useNow() / (HOUR / 4));
  const patients = useMemo(
    () => wb.patients.map(patient => copyToRedrawAges(quarterHour, patient)),
    [wb.patients, quarterHour],
  );
  // The copies replace `wb.patients` before the API is built, so `active` and `getPatient` work on
  // the same copies as the list.
  const api = useMemo(() => createWorkbenchApi({ ...wb, patients }, ready), [wb, patients, ready]);

  // What `onUnsaved` returns is used as the cleanup of the effect.
  useEffect(() => onUnsaved(() => toast(NOT_SAVED_TEXT)), []);

  return <WorkbenchContext value={api}>{children}</WorkbenchContext>;
}

export function useWorkbench(): WorkbenchApi {
  const api = use(WorkbenchContext);
  if (!api) throw new Error('useWorkbench outside WorkbenchProvider');
  return api;
}
