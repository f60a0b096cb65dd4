import { createContext, type ReactNode, use, useEffect, useMemo, useSyncExternalStore } from 'react';
import { toast } from '#/core/controls';
import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { operations, workbench } from './workbench';
import { activePatient, byId, type WorkbenchDoc } from './workbenchDoc';

const apiOf = (wb: WorkbenchDoc, ready: boolean) => ({
  ...operations,
  ready,
  wb,
  active: activePatient(wb),
  getPatient: (id: string) => byId(wb.patients, id),
  getCase: (id: string) => byId(wb.cases, id),
  getProject: (id: string) => byId(wb.projects, id),
});

export type WorkbenchApi = ReturnType<typeof apiOf>;

const WorkbenchContext = createContext<WorkbenchApi | null>(null);

const { document, onUnsaved } = workbench;

export function WorkbenchProvider({ children }: { children: ReactNode }) {
  const wb = useSyncExternalStore(document.subscribe, document.get);
  const ready = useSyncExternalStore(document.subscribe, document.isReady);
  const api = useMemo(() => apiOf(wb, ready), [wb, ready]);

  useEffect(() => onUnsaved(() => toast(NOT_SAVED_TEXT)), []);

  return <WorkbenchContext value={api}>{children}</WorkbenchContext>;
}

export function useWorkbench(): WorkbenchApi {
  const api = use(WorkbenchContext);
  if (!api) throw new Error('useWorkbench outside WorkbenchProvider');
  return api;
}
