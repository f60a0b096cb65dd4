import type { FollowupCase } from '#/workbench/cases/followupCase';
import { isInCare, type TimelineEvent, type WardPatient, type WardTask } from '#/workbench/patients/patient';
import type { ResearchProject } from '#/workbench/projects/project';

/** All that the workbench keeps. The lists hold the newest first, but for the tasks, which stand as they were added. */
export type WorkbenchDoc = {
  patients: readonly WardPatient[];
  events: readonly TimelineEvent[];
  tasks: readonly WardTask[];
  cases: readonly FollowupCase[];
  projects: readonly ResearchProject[];
  /** The current patient; empty for none. */
  activeId: string;
};

export const EMPTY_WB: WorkbenchDoc = { patients: [], events: [], tasks: [], cases: [], projects: [], activeId: '' };

export const MAX_LOGGED = 800;

/**
 * What the doctor has written stays. Of what the app has logged by itself, the oldest goes when it becomes too much:
 * first that of patients who have left.
 */
export function dropOldestEvents(patients: readonly WardPatient[], events: TimelineEvent[]): TimelineEvent[] {
  if (events.length <= MAX_LOGGED) return events;
  const cared = new Set(patients.filter(isInCare).map(patient => patient.id));
  const logged = events.filter(event => event.kind !== 'note');
  const kept = [
    ...logged.filter(event => cared.has(event.pid)),
    ...logged.filter(event => !cared.has(event.pid)),
  ].slice(0, MAX_LOGGED);
  const stays = new Set(kept);
  return events.filter(event => event.kind === 'note' || stays.has(event));
}

export const byId = <T extends { id: string }>(list: readonly T[], id: string): T | null =>
  list.find(record => record.id === id) ?? null;

/** A patient who has been moved out is never the current one. */
export function currentPatient({ patients, activeId }: WorkbenchDoc): WardPatient | null {
  const patient = byId(patients, activeId);
  return patient && isInCare(patient) ? patient : null;
}
