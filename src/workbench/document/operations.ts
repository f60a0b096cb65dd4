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

/** An event for the timeline. If an event with the same `key` is logged again, it replaces the earlier one. */
type NewEvent = Omit<TimelineEvent, 'id' | 'at'> & { key?: string; at?: number };

/** The lists whose records may have a due time and a reminder. */
type DueList = 'tasks' | 'cases' | 'projects';
type Edit = (doc: WorkbenchDoc) => Partial<WorkbenchDoc>;

const withChangedRecord = <T extends { id: string }>(
  list: readonly T[],
  id: string,
  change: (record: T) => Partial<T>,
): T[] => list.map(record => (record.id === id ? { ...record, ...change(record), id } : record));

const withoutRecord = <T extends { id: string }>(list: readonly T[], id: string): T[] =>
  list.filter(record => record.id !== id);

const completionEventId = (taskId: string) => `task:${taskId}`;

/** Returns the reminder that a record needs. Null if the record is finished or undated, or if the patient has left. */
const REMINDERS: { [List in DueList]: (doc: WorkbenchDoc, id: string) => ReminderRequest | null } = {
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

/** Functions that change patients, cases and projects. Unless noted, promises resolve to true after saving. */
export function workbenchOperations({ get, change }: Pick<LiveDocument<WorkbenchDoc>, 'get' | 'change'>) {
  /** May call `getChanges` twice, so new ids and times must be made before. */
  const edit = (getChanges: Edit) => change(doc => ({ ...doc, ...getChanges(doc) }));

  const findRecord = (list: DueList, id: string) => byId<WorkbenchDoc[DueList][number]>(get()[list], id);
  const setFields = (list: DueList, id: string, fields: { due?: number; notif?: string; updatedAt?: number }) =>
    edit(doc => ({ [list]: withChangedRecord<{ id: string; notif?: string }>(doc[list], id, () => fields) }));

  /** Returns the reminder that the record needs now, as a text that can be compared. 'null' if it needs none. */
  const wantedReminder = (list: DueList, id: string) => JSON.stringify(REMINDERS[list](get(), id));

  /** Replaces a record's reminder by the one needed now. Resolves to false if the phone refused the new reminder. */
  async function updateReminder(list: DueList, id: string): Promise<boolean> {
    const request = REMINDERS[list](get(), id);
    const notif = request ? await scheduleReminder(request) : undefined;
    // Starts again if the record has changed while the doctor was asked for permission.
    if (wantedReminder(list, id) !== JSON.stringify(request)) {
      dropReminder(notif);
      return updateReminder(list, id);
    }
    const before = findRecord(list, id)?.notif;
    dropReminder(before);
    if (before !== notif) void setFields(list, id, { notif });
    return request === null || notif !== undefined;
  }

  /** Applies a change, then updates every reminder whose text or time has changed. */
  function editWithReminders(list: DueList, ids: readonly string[], getChanges: Edit) {
    const before = ids.map(id => wantedReminder(list, id));
    const stored = edit(getChanges);
    ids.forEach((id, index) => {
      // If the phone has refused this reminder, doesn't ask again: the question would interrupt a doctor who is typing.
      const wasRefused = before[index] !== 'null' && !findRecord(list, id)?.notif;
      if (!wasRefused && wantedReminder(list, id) !== before[index]) void updateReminder(list, id);
    });
    return stored;
  }

  function setDue(list: 'cases' | 'projects', id: string, due: number | undefined): Promise<boolean> {
    void setFields(list, id, { due, updatedAt: Date.now() });
    return updateReminder(list, id);
  }

  return {
    /** If there is no current patient, the new patient becomes the current one. */
    addPatient(fields: Partial<WardPatient> = {}, packId?: string): string {
      const patient = { ...newPatient('', Date.now(), packId), ...fields, id: newId() };
      void edit(doc => ({ patients: [patient, ...doc.patients], activeId: (currentPatient(doc) ?? patient).id }));
      return patient.id;
    },

    updatePatient(id: string, changes: Partial<WardPatient>) {
      const updatedAt = Date.now();
      const { dx, plan, o2 } = changes;
      const changesWithTime = withoutUndefined({ dx, plan, o2 });
      const taskIds = get().tasks.flatMap(task => (task.pid === id ? task.id : []));
      return editWithReminders('tasks', taskIds, ({ patients, activeId }) => ({
        patients: withChangedRecord(patients, id, before => {
          const times = changes.vitalsAt ?? before.vitalsAt;
          const changed = changedEntries(before, changesWithTime);
          return { ...changes, vitalsAt: timesAfterRecordEdit(times, before, changed, updatedAt), updatedAt };
        }),
        activeId: changes.status === 'out' && activeId === id ? '' : activeId,
      }));
    },

    /** Stores values for dose checks, like allergies. `isMeasuredAgain`: the creatinine is new, even if unchanged. */
    setSafety(id: string, safety: SafetyRecord, isMeasuredAgain = false) {
      const updatedAt = Date.now();
      const { weight, cr } = safety;
      return edit(({ patients }) => ({
        patients: withChangedRecord(patients, id, before => {
          const isNewCreatinine = isMeasuredAgain || cr !== before.safety.cr;
          const vitalsAt = withEditTimes(before.vitalsAt, changedEntries(before.safety, { weight, cr }), updatedAt);
          const safetyWithTrend = isNewCreatinine ? withEarlierCreatinine(safety, before, updatedAt) : safety;
          return { safety: safetyWithTrend, vitalsAt, updatedAt };
        }),
      }));
    },

    removePatient(id: string) {
      void deletePatientAgentData(id).catch(() => {});
      for (const task of get().tasks) if (task.pid === id) dropReminder(task.notif);
      return edit(({ patients, events, tasks, activeId }) => ({
        patients: withoutRecord(patients, id),
        events: events.filter(event => event.pid !== id),
        tasks: tasks.filter(task => task.pid !== id),
        activeId: activeId === id ? '' : activeId,
      }));
    },

    setActive: (activeId: string) => change(doc => (doc.activeId === activeId ? doc : { ...doc, activeId })),

    async logEvent({ key, at = Date.now(), ...fields }: NewEvent): Promise<boolean> {
      if (!byId(get().patients, fields.pid)) return false;
      const event = { ...fields, id: key || newId(), at };
      return edit(({ patients, events }) => {
        const newestFirst = [event, ...withoutRecord(events, event.id)].sort((a, b) => b.at - a.at);
        return { events: dropOldestEvents(patients, newestFirst) };
      });
    },

    removeEvent: (id: string) => edit(({ events }) => ({ events: withoutRecord(events, id) })),

    /** Resolves to false if the text is empty or the phone refused to schedule the reminder. */
    async addTask(pid: string, typed: string, due?: number, at = Date.now()): Promise<boolean> {
      const task = { id: newId(), pid, text: typed.trim(), due, done: false, at };
      if (!task.text) return false;
      void edit(({ tasks }) => ({ tasks: [...tasks, task] }));
      return updateReminder('tasks', task.id);
    },

    async toggleTask(id: string): Promise<boolean> {
      const task = byId(get().tasks, id);
      if (!task) return false;
      const [done, at] = [!task.done, Date.now()];
      const { pid, text } = task;
      const completion: TimelineEvent = { id: completionEventId(id), pid, kind: 'task', title: '完成待办', text, at };
      return editWithReminders('tasks', [id], ({ patients, tasks, events }) => {
        const others = withoutRecord(events, completion.id);
        return {
          tasks: withChangedRecord(tasks, id, () => ({ done, doneAt: done ? at : undefined })),
          events: done && byId(patients, pid) ? dropOldestEvents(patients, [completion, ...others]) : others,
        };
      });
    },

    removeTask(id: string) {
      dropReminder(findRecord('tasks', id)?.notif);
      return edit(({ tasks, events }) => ({
        tasks: withoutRecord(tasks, id),
        events: withoutRecord(events, completionEventId(id)),
      }));
    },

    addCase(sub?: string, specId?: string): string {
      const record = newCase(newId(), Date.now(), sub, specId);
      void edit(({ cases }) => ({ cases: [record, ...cases] }));
      return record.id;
    },

    updateCase(id: string, changes: Partial<FollowupCase>) {
      const now = Date.now();
      return editWithReminders('cases', [id], ({ cases }) => ({
        cases: withChangedRecord(cases, id, ({ closedAt = now }) => ({
          ...changes,
          updatedAt: now,
          ...(changes.status && { closedAt: changes.status === 'closed' ? closedAt : undefined }),
        })),
      }));
    },

    /** Resolves to false if the phone refused to schedule the reminder. */
    setCaseDue: (id: string, due?: number) => setDue('cases', id, due),

    removeCase(id: string) {
      dropReminder(findRecord('cases', id)?.notif);
      return edit(({ cases }) => ({ cases: withoutRecord(cases, id) }));
    },

    addProject(specId?: string, sub?: string): string {
      const project = newProject(newId(), Date.now(), specId, sub);
      void edit(({ projects }) => ({ projects: [project, ...projects] }));
      return project.id;
    },

    updateProject(id: string, changes: Partial<ResearchProject>) {
      const now = Date.now();
      return editWithReminders('projects', [id], ({ projects }) => ({
        projects: withChangedRecord(projects, id, ({ doneAt = now }) => ({
          ...changes,
          updatedAt: now,
          ...(changes.status && { doneAt: changes.status === 'done' ? doneAt : undefined }),
        })),
      }));
    },

    /** Resolves to false if the phone refused to schedule the reminder. */
    setProjectDue: (id: string, due?: number) => setDue('projects', id, due),

    removeProject(id: string) {
      dropReminder(findRecord('projects', id)?.notif);
      return edit(({ projects }) => ({ projects: withoutRecord(projects, id) }));
    },
  };
}
