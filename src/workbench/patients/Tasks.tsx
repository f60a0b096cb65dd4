/*
 * Lists a patient's to-dos and takes new ones, with an optional reminder. The half-written to-do
 * is kept in the patient's `unsent` and not in component state, so it can still be read from the
 * store when the page is left. The add button turns that draft into a task; leaving the page or
 * the app does so too, but only if a reminder was chosen. Ticking goes through `useTicking`, which
 * decides when a row moves to the done list.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { addToToast, Card, Chips, IconButton, RowCard, Section, TextLink, Txt, toast } from '#/core/controls';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { joinWithDots } from '#/core/text/joinTexts';
import { useNow } from '#/core/time/useNow';
import { foreground } from '#/platform/foreground';
import { AddEntryField } from '#/workbench/controls/AddEntryField';
import { Entry } from '#/workbench/controls/Entry';
import { STRUCK_THROUGH, Tick } from '#/workbench/controls/Tick';
import { operations, storedPatient, workbench } from '#/workbench/document/workbench';
import { NO_REMINDER_TEXT } from '#/workbench/reminders/DueChoice';
import { duePresets, dueText, isDueBefore } from '#/workbench/reminders/due';
import { NoReminder } from '#/workbench/reminders/NoReminder';
import { addDraftedTaskAndScheduleReminder, saveDraftedEntries } from './draftedEntries';
import { isInCare, type WardPatient, type WardTask } from './patient';
import { useTicking } from './useTicking';
import { toDoText } from './valueTimes';
import { taskListOf } from './ward';

/**
 * The choice without a reminder stands first and has an empty key, which is also what `NewTask`
 * assumes when nothing has been chosen.
 */
const REMINDERS = [{ key: '', label: '不提醒' }, ...duePresets()];

export function Tasks({ patient, tasks }: { patient: WardPatient; tasks: readonly WardTask[] }) {
  const now = useNow();
  const { isInDoneList, tick } = useTicking();
  const patientTasks = taskListOf(tasks, patient.id);
  // Counts by `done`, while the two lists below split by `isInDoneList`. The two can differ: with
  // three to-dos, one of them ticked but not yet moved, the subtitle says 2 and the upper list
  // still has 3 rows.
  const openCount = patientTasks.filter(task => !task.done).length;
  const openList = patientTasks.filter(task => !isInDoneList(task));
  const doneList = patientTasks.filter(isInDoneList);
  return (
    <Section title="待办" sub={openCount > 0 ? `${openCount} 项未完成` : '到点在手机上提醒'}>
      <NewTask patient={patient} />
      {openList.length > 0 ? <TaskRows tasks={openList} now={now} onTick={tick} /> : null}
      {doneList.length > 0 ? <DoneTasks tasks={doneList} now={now} onTick={tick} /> : null}
    </Section>
  );
}

/** Adds the drafted to-do if it has a reminder, because the doctor relies on reminders. Returns a message to show. */
async function addDraftedTaskWithReminderOnLeave(patientId: string): Promise<string> {
  // Reads the store, because this runs as the doctor leaves, when the props of the last render may
  // be out of date. A patient who was removed or discharged in the meantime gets no new to-do.
  const patient = storedPatient(patientId);
  if (!patient || !isInCare(patient)) return '';
  const { task: draftedTask = '', reminder: chosenReminder } = patient.unsent;
  // Both parts are needed. A text without a reminder stays a draft, and so does a reminder without
  // a text.
  if (!draftedTask.trim() || !chosenReminder) return '';

  // Started but not awaited yet, so that `flush` can begin without waiting for the reminder. Time
  // may be short when the app goes to the background.
  const schedulingReminder = addDraftedTaskAndScheduleReminder(patientId);
  const isTaskSaved = await workbench.flush();
  // The message says that the to-do was added, so it is held back unless the flush reports
  // success.
  if (!isTaskSaved) return '';
  const isReminderScheduled = await schedulingReminder;
  const warning = isReminderScheduled ? '' : NO_REMINDER_TEXT;
  // Starts with the alias, because the doctor may already be looking at another page when it
  // appears. For bed 12 it begins with 12床, then the to-do, then the warning if the reminder could
  // not be scheduled.
  const messageToShow = joinWithDots(patient.alias.trim(), `已添加待办：${draftedTask.trim()}`, warning);
  return messageToShow;
}

/**
 * Covers two ways of leaving: the page loses focus, or the app goes to the background while the
 * page stays open.
 */
function useAddTaskOnLeave(id: string) {
  useFocusEffect(
    useCallback(() => {
      // Lives as long as one focus of the page, shared by the handlers below. It needs no state,
      // because nothing on the page is drawn from it.
      let lastMessage = '';
      async function add() {
        lastMessage = await addDraftedTaskWithReminderOnLeave(id);
        if (lastMessage) addToToast(lastMessage);
      }
      // A message from the moment of leaving may have gone by unseen, so it is shown again on
      // return. Clearing it afterwards keeps it from coming back on each later return.
      function repeatMessageMissedOnLockedPhone() {
        if (lastMessage) toast(lastMessage);
        lastMessage = '';
      }
      const unsubscribe = foreground.subscribe(presence => {
        if (presence === 'background') void add();
        if (presence === 'active') repeatMessageMissedOnLockedPhone();
      });
      // Runs when the page loses focus, is unmounted or changes to another `id`. The cleanup still
      // holds the old `id`, so the draft is added for the patient it was written for.
      return () => {
        unsubscribe();
        void add();
      };
    }, [id]),
  );
}

function NewTask({ patient: { id, specId, unsent } }: { patient: WardPatient }) {
  const { task: text = '', reminder = '' } = unsent;
  const usualTasks = patientPack(specId).tasks;
  // Passes only the text, so the call names no reminder. The reminder chips likewise pass only
  // theirs.
  const saveDraft = (task: string) => saveDraftedEntries(id, { task });
  useAddTaskOnLeave(id);

  async function add() {
    // The result tells whether the reminder is in order, and only a false one brings up a message.
    if (!(await addDraftedTaskAndScheduleReminder(id))) toast(NO_REMINDER_TEXT);
  }

  return (
    <Card gap={12}>
      <AddEntryField
        text={text}
        onChange={saveDraft}
        onSend={add}
        placeholder="如：复查血气、追痰培养"
        action={{ icon: 'add', label: '添加待办' }}
      />
      {usualTasks.length > 0 ? (
        <Chips
          scroll
          options={usualTasks.map(task => ({ key: task, label: `+ ${task}` }))}
          value={text}
          onChange={task => saveDraft(task === text ? '' : task)}
        />
      ) : null}
      <Chips
        scroll
        options={REMINDERS}
        value={reminder}
        onChange={key => saveDraftedEntries(id, { reminder: key === reminder ? '' : key })}
      />
    </Card>
  );
}

/**
 * `now` is read once in `Tasks` and handed down, so all rows judge overdue by the same moment.
 */
type RowsProps = { tasks: readonly WardTask[]; now: number; onTick: (task: WardTask) => void };

/** Says how many to-dos are done. Lists these to-dos only after a tap, because there may be many. */
function DoneTasks(rows: RowsProps) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <TextLink kind="caption" label={`已完成 ${rows.tasks.length}`} onPress={() => setOpen(!open)} />
      {open ? <TaskRows {...rows} hideDueTime /> : null}
    </>
  );
}

/**
 * The rest of the props goes to each row unchanged, so `hideDueTime` set by the done list reaches
 * every row in it.
 */
function TaskRows({ tasks, ...row }: RowsProps & { hideDueTime?: boolean }) {
  return (
    <RowCard>
      {tasks.map(task => (
        <TaskRow key={task.id} task={task} {...row} />
      ))}
    </RowCard>
  );
}

type TaskRowProps = Omit<RowsProps, 'tasks'> & { task: WardTask; hideDueTime?: boolean };

function TaskRow({ task, now, hideDueTime, onTick }: TaskRowProps) {
  const { id, text, done, due, notif } = task;
  // A done to-do is never overdue, however late it was. For an open one, 已超时 takes the place of 提醒
  // in the caption, and 提醒 appears only if `notif` is set. Without a due time there is no caption
  // at all.
  const isOverdue = !done && isDueBefore(task, now);
  return (
    <Entry
      left={<Tick label={text} done={done} onPress={() => onTick(task)} />}
      right={
        <IconButton
          name="trash-outline"
          label="删除待办"
          size={19}
          color="muted"
          onPress={() => operations.removeTask(id)}
        />
      }
    >
      <Txt {...(done && STRUCK_THROUGH)}>{toDoText(task, now)}</Txt>
      {hideDueTime || due === undefined ? null : (
        <Txt kind="caption" color={isOverdue ? 'danger' : undefined}>
          {joinWithDots(isOverdue ? '已超时' : notif && '提醒', dueText(due, now))}
        </Txt>
      )}
      <NoReminder task={task} />
    </Entry>
  );
}
