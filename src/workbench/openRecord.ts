/*
 * Navigates to the page of a patient, case or project, creating the record first where a new one
 * is wanted. The add functions hand the id from `operations` straight to the router together with
 * `fresh: '1'`, and PatientScreen reads that mark to start in editing mode.
 */
import { router } from '#/core/navigation/router';
import { operations } from '#/workbench/document/workbench';

const ROUTES = { patient: '/patient/[id]', case: '/case/[id]', project: '/project/[id]' } as const;

export const openRecord = (kind: keyof typeof ROUTES, id: string) =>
  router.push({ pathname: ROUTES[kind], params: { id } });

const openNewRecord = (kind: keyof typeof ROUTES, id: string) =>
  router.push({ pathname: ROUTES[kind], params: { id, fresh: '1' } });

export const addAndOpenPatient = (specId: string) => openNewRecord('patient', operations.addPatient({}, specId));

export const addAndOpenCase = (specId: string, sub = '') => openNewRecord('case', operations.addCase(sub, specId));

export const addAndOpenProject = (specId: string, sub = '') =>
  openNewRecord('project', operations.addProject(specId, sub));

export const openCaseLibrary = (params: { spec: string; sub?: string }) => router.push({ pathname: '/cases', params });
