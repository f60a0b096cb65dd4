/*
 * Tells whether a record still equals a newly made one. Each check finds the record, builds a new
 * one with the same id and preset, and compares their fields. The preset must be the one used at
 * creation, or the specialty would look like an entry.
 */
import { newCase } from '#/workbench/cases/followupCase';
import { newPatient } from '#/workbench/patients/patient';
import { newProject } from '#/workbench/projects/project';
import { byId, type WorkbenchDoc } from './workbenchDoc';

/** The specialty and sub-specialty that a new record starts with. */
export type Preset = { specId: string; sub?: string };

/**
 * Objects and lists are blank if all their values are, so {} and { a: ' ' } are blank, but 0 and
 * false aren't.
 */
const isBlank = (value: unknown): boolean =>
  typeof value === 'object' && value !== null ? Object.values(value).every(isBlank) : !String(value ?? '').trim();

function equalsNew(record: object, newRecord: Record<string, unknown>): boolean {
  // Both times are set to 0 because the new record is made with time 0.
  return Object.entries({ ...record, createdAt: 0, updatedAt: 0 }).every(
    ([field, value]) => value === newRecord[field] || (isBlank(value) && isBlank(newRecord[field])),
  );
}

/** True if the doctor has entered nothing into a record since it was made. */
export const isUntouched = {
  patient({ patients, tasks, events }: WorkbenchDoc, id: string, { specId }: Preset): boolean {
    const patient = byId(patients, id);
    // Tasks and events are stored outside the patient, so comparing fields would miss them.
    const hasEntries = [...tasks, ...events].some(entry => entry.pid === id);
    return patient !== null && !hasEntries && equalsNew(patient, newPatient(id, 0, specId));
  },
  case({ cases }: WorkbenchDoc, id: string, { specId, sub }: Preset): boolean {
    const record = byId(cases, id);
    return record !== null && equalsNew(record, newCase(id, 0, sub, specId));
  },
  project({ projects }: WorkbenchDoc, id: string, { specId, sub }: Preset): boolean {
    const project = byId(projects, id);
    return project !== null && equalsNew(project, newProject(id, 0, specId, sub));
  },
};
