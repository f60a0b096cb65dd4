import { withoutUndefined } from '#/bedside/numbers/decimal';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { deletePatientAgentData } from '#/core/agents/profile/subject';
import { newId } from '#/core/state/id';
import type { LiveDocument } from '#/core/state/liveDocument';
import { changedEntries, withEditTimes } from '#/core/values/times';
import { caseReminder } from '#/workbench/cases/caseTexts';
import { type FollowupCase, newCase } from '#/workbench/cases/followupCase';
import { withEarlierCreatinine } from '#/workbench/patients/creatinine';
import { isInCare, newPatient, type TimelineEvent, type WardPatient } from '#/workbench/patients/patient';
import { patientLabel } from '#/workbench/patients/patientLabel';
import { timesAfterRecordEdit, toDoText } from '#/workbench/patients/valueTimes';
import { newProject, type ResearchProject } from '#/workbench/projects/project';
import { projectReminder } from '#/workbench/projects/projectTexts';
import { dropReminder, type ReminderRequest, scheduleReminder } from '#/workbench/reminders/reminders';
import { byId, currentPatient, dropOldestEvents, type WorkbenchDoc } from './workbenchDoc';

/** An event that is logged again under the same `key` replaces the earlier one. */
export type NewEvent = Omit<TimelineEvent, 'id' | 'at'> & { key?: string; at?: number };

type Reminded = 'tasks' | 'cases' | 'projects';

const changed = <T extends { id: string }>(list: readonly T[], id: string, change: (record: T) => Partial<T>): T[] =>
  list.map(record => (record.id === id ? { ...record, ...change(record), id } : record));

const without = <T extends { id: string }>(list: readonly T[], id: string): T[] =>
  list.filter(record => record.id !== id);

const idsOf = (list: readonly { id: string }[]) => list.map(record => record.id);

const completionId = (taskId: string) => `task:${taskId}`;

/** What the phone is to remind of; null for what has no time or is finished, and for a patient who has left. */
const REMINDERS: { [List in Reminded]: (doc: WorkbenchDoc, id: string) => ReminderRequest | null } = {
  tasks({ patients, tasks }, id) {
    const task = byId(tasks, id);
    const patient = task && byId(patients, task.pid);
    if (!task?.due || task.done || !patient || !isInCare(patient)) return null;
    const body = toDoText(task, task.due);
    return { due: task.due, title: `待办 · ${patientLabel(patient)}`, body, path: `/patient/${task.pid}` };
  },
  cases({ cases }, id) {
    const record = byId(cases, id);
    return record?.due && record.status === 'open' ? { ...caseReminder(record), due: record.due } : null;
  },
  projects({ projects }, id) {
    const project = byId(projects, id);
    return project?.due && project.status === 'active' ? { ...projectReminder(project), due: project.due } : null;
  },
};

/**
 * Every change of the workbench. One resolves to whether it was stored, unless it says otherwise. Ids and times are
 * taken outside the change itself, which may be applied again to a document that is read late.
 */
export function workbenchOperations({ get, change }: Pick<LiveDocument<WorkbenchDoc>, 'get' | 'change'>) {
  const edit = (part: (doc: WorkbenchDoc) => Partial<WorkbenchDoc>) => change(doc => ({ ...doc, ...part(doc) }));

  const find = (list: Reminded, id: string) => byId<WorkbenchDoc[Reminded][number]>(get()[list], id);
  const setFields = (list: Reminded, id: string, fields: { due?: number; notif?: string; updatedAt?: number }) =>
    edit(doc => ({ [list]: changed<{ id: string; notif?: string }>(doc[list], id, () => fields) }));

  /** What a reminder would say now, as a text that can be compared. */
  const wanted = (list: Reminded, id: string) => JSON.stringify(REMINDERS[list](get(), id));

  /** Puts the reminder that a record calls for in place of the one it has. False when the phone would not schedule it. */
  async function remind(list: Reminded, id: string): Promise<boolean> {
    const request = REMINDERS[list](get(), id);
    const notif = request ? await scheduleReminder(request) : undefined;
    // Asking for the permission takes a while: the record may be gone, finished or changed by now.
    if (wanted(list, id) !== JSON.stringify(request)) {
      dropReminder(notif);
      return remind(list, id);
    }
    const before = find(list, id)?.notif;
    dropReminder(before);
    if (before !== notif) void setFields(list, id, { notif });
    return request === null || notif !== undefined;
  }

  /** Changes these records, or what their reminders tell of them, and has the phone remind of them as they are now. */
  function editReminded(list: Reminded, ids: readonly string[], part: (doc: WorkbenchDoc) => Partial<WorkbenchDoc>) {
    const before = ids.map(id => wanted(list, id));
    const stored = edit(part);
    ids.forEach((id, index) => {
      // The phone has refused a reminder that isn't there, and must not be asked again at every key.
      const due = before[index] === 'null' || find(list, id)?.notif;
      if (due && wanted(list, id) !== before[index]) void remind(list, id);
    });
    return stored;
  }

  function setDue(list: 'cases' | 'projects', id: string, due: number | undefined): Promise<boolean> {
    void setFields(list, id, { due, updatedAt: Date.now() });
    return remind(list, id);
  }

  return {
    /** Gives the new id. The patient becomes the current one when there is none. */
    addPatient(fields: Partial<WardPatient> = {}, packId?: string): string {
      const patient = { ...newPatient('', Date.now(), packId), ...fields, id: newId() };
      void edit(doc => ({ patients: [patient, ...doc.patients], activeId: (currentPatient(doc) ?? patient).id }));
      return patient.id;
    },

    updatePatient(id: string, changes: Partial<WardPatient>) {
      const updatedAt = Date.now();
      const { dx, plan, o2 } = changes;
      const typed = withoutUndefined({ dx, plan, o2 });
      const tasks = get().tasks.filter(task => task.pid === id);
      return editReminded('tasks', idsOf(tasks), ({ patients, activeId }) => ({
        patients: changed(patients, id, before => ({
          ...changes,
          vitalsAt: timesAfterRecordEdit(
            changes.vitalsAt ?? before.vitalsAt,
            before,
            changedEntries(before, typed),
            updatedAt,
          ),
          updatedAt,
        })),
        activeId: changes.status === 'out' && activeId === id ? '' : activeId,
      }));
    },

    /** Weight and creatinine have their times, as the vitals do. A creatinine may be `measured` again and be the same. */
    setSafety(id: string, safety: SafetyRecord, measured = false) {
      const updatedAt = Date.now();
      const { weight, cr } = safety;
      return edit(({ patients }) => ({
        patients: changed(patients, id, before => ({
          safety: measured || cr !== before.safety.cr ? withEarlierCreatinine(safety, before, updatedAt) : safety,
          vitalsAt: withEditTimes(before.vitalsAt, changedEntries(before.safety, { weight, cr }), updatedAt),
          updatedAt,
        })),
      }));
    },

    removePatient(id: string) {
      void deletePatientAgentData(id).catch(() => {});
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
      return edit(({ patients, events }) => ({
        events: dropOldestEvents(
          patients,
          [event, ...without(events, event.id)].sort((a, b) => b.at - a.at),
        ),
      }));
    },

    removeEvent: (id: string) => edit(({ events }) => ({ events: without(events, id) })),

    /** Resolves to false when the phone would not schedule the reminder. */
    async addTask(pid: string, typed: string, due?: number, at = Date.now()): Promise<boolean> {
      const task = { id: newId(), pid, text: typed.trim(), due, done: false, at };
      if (!task.text) return false;
      void edit(({ tasks }) => ({ tasks: [...tasks, task] }));
      return remind('tasks', task.id);
    },

    async toggleTask(id: string): Promise<boolean> {
      const task = byId(get().tasks, id);
      if (!task) return false;
      const [done, at] = [!task.done, Date.now()];
      const { pid, text } = task;
      const completion: TimelineEvent = { id: completionId(id), pid, kind: 'task', title: '完成待办', text, at };
      return editReminded('tasks', [id], ({ patients, tasks, events }) => {
        const others = without(events, completion.id);
        return {
          tasks: changed(tasks, id, () => ({ done, doneAt: done ? at : undefined })),
          events: done && byId(patients, pid) ? dropOldestEvents(patients, [completion, ...others]) : others,
        };
      });
    },

    removeTask(id: string) {
      dropReminder(find('tasks', id)?.notif);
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
      return editReminded('cases', [id], ({ cases }) => ({
        cases: changed(cases, id, ({ closedAt = now }) => ({
          ...changes,
          updatedAt: now,
          ...(changes.status === 'closed' && { closedAt }),
          ...(changes.status === 'open' && { closedAt: undefined }),
        })),
      }));
    },

    /** Resolves to false when the phone would not schedule the reminder. */
    setCaseDue: (id: string, due?: number) => setDue('cases', id, due),

    removeCase(id: string) {
      dropReminder(find('cases', id)?.notif);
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
      return editReminded('projects', [id], ({ projects }) => ({
        projects: changed(projects, id, ({ doneAt = now }) => ({
          ...changes,
          updatedAt: now,
          ...(changes.status === 'done' && { doneAt }),
          ...(changes.status === 'active' && { doneAt: undefined }),
        })),
      }));
    },

    /** Resolves to false when the phone would not schedule the reminder. */
    setProjectDue: (id: string, due?: number) => setDue('projects', id, due),

    removeProject(id: string) {
      dropReminder(find('projects', id)?.notif);
      return edit(({ projects }) => ({ projects: without(projects, id) }));
    },
  };
}
