/*
 * Derives lists and counts about ward patients from the stored document, without changing it.
 * `wardTasks` joins the to-dos to the patients in care, and `dashboard` builds its counts of open
 * to-dos on that list. The other functions work on one patient, whose id the caller passes in
 * together with the tasks or events to search.
 */
import { HOUR } from '#/core/time/durations';
import type { WorkbenchDoc } from '#/workbench/document/workbenchDoc';
import { byDue, isDueBefore, isSameDay } from '#/workbench/reminders/due';
import { isInCare, type TimelineEvent, type WardTask } from './patient';
import { criticalAlerts } from './patientAlerts';

export type WardDashboard = Record<
  'active' | 'critical' | 'openTasks' | 'overdue' | 'dueSoon' | 'calcsToday' | 'asksToday' | 'doneToday',
  number
>;

/**
 * Keeps the order of `tasks`, unlike `wardTasks` and `taskListOf`, which sort by due time.
 */
export const openTasksOf = (tasks: readonly WardTask[], pid: string): WardTask[] =>
  tasks.filter(task => task.pid === pid && !task.done);

/** Returns the open to-dos of all ward patients, the most urgent first. */
export function wardTasks({ patients, tasks }: WorkbenchDoc, isDone = ({ done }: WardTask) => done): WardTask[] {
  const idsInCare = new Set(patients.filter(isInCare).map(patient => patient.id));
  // `filter` returns a new array, so `sort` doesn't reorder the tasks in the document itself.
  return tasks.filter(task => !isDone(task) && idsInCare.has(task.pid)).sort(byDue);
}

export function dashboard(doc: WorkbenchDoc, now = Date.now()): WardDashboard {
  const patientsInCare = doc.patients.filter(isInCare);
  const openTasks = wardTasks(doc);
  const overdue = openTasks.filter(task => isDueBefore(task, now)).length;
  // This quick check comes first, because comparing all dates would be slow. The longest day has 25 hours.
  const passesQuickCheck = (at: number) => Math.abs(at - now) < 25 * HOUR;
  // The exact check is still needed: at 10:00, an event from 14:00 yesterday is only 20 hours old
  // and passes the quick one.
  const todaysEvents = doc.events.filter(({ at }) => passesQuickCheck(at) && isSameDay(at, now));
  // The to-dos due within two hours include the overdue ones, so these are subtracted: 5 due by
  // then, 2 of them overdue, give a `dueSoon` of 3. `doneToday` reads all tasks, also those of
  // patients who are no longer in care.
  return {
    active: patientsInCare.length,
    critical: patientsInCare.filter(patient => criticalAlerts(patient, now).length > 0).length,
    openTasks: openTasks.length,
    overdue,
    dueSoon: openTasks.filter(task => isDueBefore(task, now + 2 * HOUR)).length - overdue,
    calcsToday: todaysEvents.filter(event => event.kind === 'calc').length,
    asksToday: todaysEvents.filter(event => event.kind === 'ask').length,
    doneToday: doc.tasks.filter(({ done, doneAt }) => done && doneAt && isSameDay(doneAt, now)).length,
  };
}

export const taskListOf = (tasks: readonly WardTask[], pid: string): WardTask[] =>
  tasks.filter(task => task.pid === pid).sort(byDue);

/** Returns a patient's events. The first event of each day has the date as its heading. */
export function timelineOf(events: readonly TimelineEvent[], pid: string): { event: TimelineEvent; day: string }[] {
  // Each event is compared with the one before it in the given order. Events of one day must
  // therefore be adjacent, or their date appears again.
  return events
    .filter(event => event.pid === pid)
    .map((event, index, all) => {
      const date = new Date(event.at);
      const isSameDayAsBefore = index > 0 && isSameDay(event.at, all[index - 1]!.at);
      return { event, day: isSameDayAsBefore ? '' : `${date.getMonth() + 1} 月 ${date.getDate()} 日` };
    });
}
