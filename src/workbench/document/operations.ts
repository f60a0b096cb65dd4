import { forgetPatient } from '#/agents/profile/subject';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { newId } from '#/core/state/id';
import type { LiveDocument } from '#/core/state/liveDocument';
import { edited, retimed } from '#/core/values/times';
import { caseReminder } from '#/workbench/cases/caseTexts';
import { type FollowupCase, newCase } from '#/workbench/cases/followupCase';
import {
  newPatient,
  patientLabel,
  type TimelineEvent,
  type WardPatient,
  type WardTask,
} from '#/workbench/patients/patient';
import { newProject, type ResearchProject } from '#/workbench/projects/project';
import { projectReminder } from '#/workbench/projects/projectTexts';
import { dropReminder, type ReminderRequest, scheduleReminder } from '#/workbench/reminders/reminders';
import { activePatient, byId, MAX_EVENTS, type WorkbenchDoc } from './workbenchDoc';

/** An event that is logged again under the same `key` replaces the earlier one. */
export type NewEvent = Omit<TimelineEvent, 'id' | 'at'> & { key?: string; at?: number };

type Reminded = 'tasks' | 'cases' | 'projects';

const changed = <T extends { id: string }>(list: readonly T[], id: string, change: (record: T) => Partial<T>): T[] =>
  list.map(record => (record.id === id ? { ...record, ...change(record), id } : record));

const without = <T extends { id: string }>(list: readonly T[], id: string): T[] =>
  list.filter(record => record.id !== id);

const completionId = (taskId: string) => `task:${taskId}`;

const isFinished = (record: WorkbenchDoc[Reminded][number]) =>
  'done' in record ? record.done : record.status === 'closed' || record.status === 'done';

/**
 * Every change of the workbench. One resolves to whether it was stored, unless it says otherwise. Ids and times are
 * taken outside the change itself, which may be applied again to a document that is read late.
 */
export function workbenchOperations({ get, change }: Pick<LiveDocument<WorkbenchDoc>, 'get' | 'change'>) {
  const edit = (part: (doc: WorkbenchDoc) => Partial<WorkbenchDoc>) => change(doc => ({ ...doc, ...part(doc) }));

  const find = (list: Reminded, id: string) => byId<WorkbenchDoc[Reminded][number]>(get()[list], id);
  const cancelReminder = (list: Reminded, id: string) => dropReminder(find(list, id)?.notif);
  const setFields = (list: Reminded, id: string, fields: { due?: number; notif?: string; updatedAt?: number }) =>
    edit(doc => ({ [list]: changed<{ id: string; notif?: string }>(doc[list], id, () => fields) }));

  /** False when the phone would not schedule it. */
  async function remind(list: Reminded, id: string, request: ReminderRequest): Promise<boolean> {
    const notif = await scheduleReminder(request);
    if (!notif) return false;
    // Asking for the permission takes a while: the record may be gone, finished or dated anew by now.
    const record = find(list, id);
    if (!record || isFinished(record) || record.due !== request.due || record.notif) dropReminder(notif);
    else void setFields(list, id, { notif });
    return true;
  }

  function remindOfTask({ id, pid, text, due }: WardTask): Promise<boolean> {
    const patient = byId(get().patients, pid);
    const title = `待办 · ${patient ? patientLabel(patient) : '在管患者'}`;
    return remind('tasks', id, { due, title, body: text, path: `/patient/${pid}` });
  }

  function setDue(list: 'cases' | 'projects', id: string, request: ReminderRequest): Promise<boolean> {
    cancelReminder(list, id);
    void setFields(list, id, { due: request.due, notif: undefined, updatedAt: Date.now() });
    return remind(list, id, request);
  }

  return {
    /** Gives the new id. The patient becomes the current one when there is none. */
    addPatient(fields: Partial<WardPatient> = {}, packId?: string): string {
      const patient = { ...newPatient('', Date.now(), packId), ...fields, id: newId() };
      void edit(doc => ({ patients: [patient, ...doc.patients], activeId: (activePatient(doc) ?? patient).id }));
      return patient.id;
    },

    updatePatient(id: string, changes: Partial<WardPatient>) {
      const updatedAt = Date.now();
      return edit(({ patients, activeId }) => ({
        patients: changed(patients, id, () => ({ ...changes, updatedAt })),
        activeId: changes.status === 'out' && activeId === id ? '' : activeId,
      }));
    },

    /** Weight and creatinine have their times, as the vitals do. */
    setSafety(id: string, safety: SafetyRecord) {
      const updatedAt = Date.now();
      const { weight, cr } = safety;
      return edit(({ patients }) => ({
        patients: changed(patients, id, ({ safety: before, vitalsAt }) => ({
          safety,
          vitalsAt: retimed(vitalsAt, edited(before, { weight, cr }), updatedAt),
          updatedAt,
        })),
      }));
    },

    removePatient(id: string) {
      void forgetPatient(id).catch(() => {});
      for (const task of get().tasks) if (task.pid === id) dropReminder(task.notif);
      return edit(({ patients, events, tasks, activeId }) => ({
        patients: without(patients, id),
        events: events.filter(event => event.pid !== id),
        tasks: tasks.filter(task => task.pid !== id),
        activeId: activeId === id ? '' : activeId,
      }));
    },

    setActive: (activeId: string) => change(doc => (doc.activeId === activeId ? doc : { ...doc, activeId })),

    async logEvent({ key, at = Date.now(), ...fields }: NewEvent): Promise<boolean> {
      if (!byId(get().patients, fields.pid)) return false;
      const event = { ...fields, id: key || newId(), at };
      return edit(({ events }) => ({
        events: [event, ...without(events, event.id)].sort((a, b) => b.at - a.at).slice(0, MAX_EVENTS),
      }));
    },

    removeEvent: (id: string) => edit(({ events }) => ({ events: without(events, id) })),

    /** Resolves to whether a reminder was scheduled. */
    async addTask(pid: string, typed: string, due?: number): Promise<boolean> {
      const task = { id: newId(), pid, text: typed.trim(), due, done: false, at: Date.now() };
      if (!task.text) return false;
      void edit(({ tasks }) => ({ tasks: [...tasks, task] }));
      return remindOfTask(task);
    },

    async toggleTask(id: string): Promise<boolean> {
      const task = byId(get().tasks, id);
      if (!task) return false;
      if (task.done) void remindOfTask(task);
      else dropReminder(task.notif);
      const [done, at] = [!task.done, Date.now()];
      const { pid, text } = task;
      const completion: TimelineEvent = { id: completionId(id), pid, kind: 'task', title: '完成待办', text, at };
      return edit(({ patients, tasks, events }) => {
        const others = without(events, completion.id);
        return {
          tasks: changed(tasks, id, () => ({ done, doneAt: done ? at : undefined, notif: undefined })),
          events: done && byId(patients, pid) ? [completion, ...others].slice(0, MAX_EVENTS) : others,
        };
      });
    },

    removeTask(id: string) {
      cancelReminder('tasks', id);
      return edit(({ tasks, events }) => ({ tasks: without(tasks, id), events: without(events, completionId(id)) }));
    },

    /** Gives the new id. */
    addCase(sub?: string, specId?: string): string {
      const record = newCase(newId(), Date.now(), sub, specId);
      void edit(({ cases }) => ({ cases: [record, ...cases] }));
      return record.id;
    },

    updateCase(id: string, changes: Partial<FollowupCase>) {
      const now = Date.now();
      const record = byId(get().cases, id);
      if (changes.status === 'closed') cancelReminder('cases', id);
      if (changes.status === 'open' && record) void remind('cases', id, { ...caseReminder(record), due: record.due });
      return edit(({ cases }) => ({
        cases: changed(cases, id, ({ closedAt = now }) => ({
          ...changes,
          updatedAt: now,
          ...(changes.status === 'closed' && { closedAt, notif: undefined }),
          ...(changes.status === 'open' && { closedAt: undefined }),
        })),
      }));
    },

    /** Resolves to whether a reminder was scheduled. */
    async setCaseDue(id: string, due?: number): Promise<boolean> {
      const record = byId(get().cases, id);
      return record !== null && setDue('cases', id, { ...caseReminder(record), due });
    },

    removeCase(id: string) {
      cancelReminder('cases', id);
      return edit(({ cases }) => ({ cases: without(cases, id) }));
    },

    /** Gives the new id. */
    addProject(specId?: string, sub?: string): string {
      const project = newProject(newId(), Date.now(), specId, sub);
      void edit(({ projects }) => ({ projects: [project, ...projects] }));
      return project.id;
    },

    updateProject(id: string, changes: Partial<ResearchProject>) {
      const now = Date.now();
      const project = byId(get().projects, id);
      if (changes.status === 'done') cancelReminder('projects', id);
      if (changes.status === 'active' && project)
        void remind('projects', id, { ...projectReminder(project), due: project.due });
      return edit(({ projects }) => ({
        projects: changed(projects, id, ({ doneAt = now }) => ({
          ...changes,
          updatedAt: now,
          ...(changes.status === 'done' && { doneAt, notif: undefined }),
          ...(changes.status === 'active' && { doneAt: undefined }),
        })),
      }));
    },

    /** Resolves to whether a reminder was scheduled. */
    async setProjectDue(id: string, due?: number): Promise<boolean> {
      const project = byId(get().projects, id);
      return project !== null && setDue('projects', id, { ...projectReminder(project), due });
    },

    removeProject(id: string) {
      cancelReminder('projects', id);
      return edit(({ projects }) => ({ projects: without(projects, id) }));
    },
  };
}
