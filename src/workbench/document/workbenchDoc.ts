import type { FollowupCase } from '#/workbench/cases/followupCase';
import { isInCare, type TimelineEvent, type WardPatient, type WardTask } from '#/workbench/patients/patient';
import type { ResearchProject } from '#/workbench/projects/project';

/** Stored patients, cases and projects. Lists begin with the newest record, except `tasks`, which ends with it. */
export type WorkbenchDoc = {
  patients: readonly WardPatient[];
  events: readonly TimelineEvent[];
  tasks: readonly WardTask[];
  cases: readonly FollowupCase[];
  projects: readonly ResearchProject[];
  /** The current patient's id. Empty if there is none. */
  activeId: string;
};

export const EMPTY_WB: WorkbenchDoc = { patients: [], events: [], tasks: [], cases: [], projects: [], activeId: '' };

export const MAX_LOGGED = 800;

/** Drops the oldest events if there are too many, first those of discharged patients. The doctor's notes all stay. */
export function dropOldestEvents(patients: readonly WardPatient[], newestFirst: TimelineEvent[]): TimelineEvent[] {
  if (newestFirst.length <= MAX_LOGGED) return newestFirst;
  const idsInCare = new Set(patients.filter(isInCare).map(patient => patient.id));
  const loggedByApp = newestFirst.filter(event => event.kind !== 'note');
  const mostImportantFirst = [
    ...loggedByApp.filter(event => idsInCare.has(event.pid)),
    ...loggedByApp.filter(event => !idsInCare.has(event.pid)),
  ];
  const kept = new Set(mostImportantFirst.slice(0, MAX_LOGGED));
  return newestFirst.filter(event => event.kind === 'note' || kept.has(event));
}

export const byId = <T extends { id: string }>(list: readonly T[], id: string): T | null =>
  list.find(record => record.id === id) ?? null;

/** Returns the current patient. Null if there is none, or if the patient has left the ward. */
export function currentPatient({ patients, activeId }: WorkbenchDoc): WardPatient | null {
  const patient = byId(patients, activeId);
  return patient && isInCare(patient) ? patient : null;
}
