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
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { NO_REMINDER_TEXT } from '#/workbench/reminders/DueChoice';
import { duePresets, dueText, isDueBefore } from '#/workbench/reminders/due';
import { NoReminder } from '#/workbench/reminders/NoReminder';
import { addDraftedTask, saveDraftedEntries } from './draftedEntries';
import { isInCare, type WardPatient, type WardTask } from './patient';
import { useTicking } from './useTicking';
import { toDoText } from './valueTimes';
import { taskListOf } from './ward';

const REMINDERS = [{ key: '', label: '不提醒' }, ...duePresets()];

export function Tasks({ patient, tasks }: { patient: WardPatient; tasks: readonly WardTask[] }) {
  const now = useNow();
  const { isAmongDone, tick } = useTicking();
  const own = taskListOf(tasks, patient.id);
  const left = own.filter(task => !task.done).length;
  const open = own.filter(task => !isAmongDone(task));
  const done = own.filter(isAmongDone);
  return (
    <Section title="待办" sub={left > 0 ? `${left} 项未完成` : '到点在手机上提醒'}>
      <NewTask patient={patient} />
      {open.length > 0 ? <TaskRows tasks={open} now={now} onTick={tick} /> : null}
      {done.length > 0 ? <Finished tasks={done} now={now} onTick={tick} /> : null}
    </Section>
  );
}

/** Adds a to-do whose time is chosen: it looks set. Gives what is told of it. */
async function addTimed(id: string): Promise<string> {
  const patient = byId(workbench.document.get().patients, id);
  const { task = '', reminder } = patient?.unsent ?? {};
  if (!patient || !isInCare(patient) || !task.trim() || !reminder) return '';
  const reminded = addDraftedTask(id);
  if (!(await workbench.flush())) return '';
  return joinWithDots(patient.alias.trim(), `已添加待办：${task.trim()}`, !(await reminded) && NO_REMINDER_TEXT);
}

/** Nobody presses the button when called away. */
function useAddingOnLeave(id: string) {
  useFocusEffect(
    useCallback(() => {
      let told = '';
      async function add() {
        told = await addTimed(id);
        if (told) addToToast(told);
      }
      const stop = foreground.subscribe(presence => {
        if (presence === 'background') void add();
        if (presence !== 'active' || !told) return;
        // Nobody has read it on the locked phone.
        toast(told);
        told = '';
      });
      return () => {
        stop();
        void add();
      };
    }, [id]),
  );
}

function NewTask({ patient: { id, specId, unsent } }: { patient: WardPatient }) {
  const { task: text = '', reminder = '' } = unsent;
  const usual = patientPack(specId).tasks;
  const keep = (task: string) => saveDraftedEntries(id, { task });
  useAddingOnLeave(id);

  async function add() {
    if (!(await addDraftedTask(id))) toast(NO_REMINDER_TEXT);
  }

  return (
    <Card gap={12}>
      <AddEntryField
        text={text}
        onChange={keep}
        onSend={add}
        placeholder="如：复查血气、追痰培养"
        action={{ icon: 'add', label: '添加待办' }}
      />
      {usual.length > 0 ? (
        <Chips
          scroll
          options={usual.map(task => ({ key: task, label: `+ ${task}` }))}
          value={text}
          onChange={task => keep(task === text ? '' : task)}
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

type RowsProps = { tasks: readonly WardTask[]; now: number; onTick: (task: WardTask) => void };

/** After a week there are many, and the timeline lies below. */
function Finished(rows: RowsProps) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <TextLink kind="caption" label={`已完成 ${rows.tasks.length}`} onPress={() => setOpen(!open)} />
      {open ? <TaskRows {...rows} finished /> : null}
    </>
  );
}

function TaskRows({ tasks, ...row }: RowsProps & { finished?: boolean }) {
  return (
    <RowCard>
      {tasks.map(task => (
        <TaskRow key={task.id} task={task} {...row} />
      ))}
    </RowCard>
  );
}

type TaskRowProps = Omit<RowsProps, 'tasks'> & { task: WardTask; finished?: boolean };

function TaskRow({ task, now, finished, onTick }: TaskRowProps) {
  const { id, text, done, due, notif } = task;
  const late = !done && isDueBefore(task, now);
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
      {finished || due === undefined ? null : (
        <Txt kind="caption" color={late ? 'danger' : undefined}>
          {joinWithDots(late ? '已超时' : notif && '提醒', dueText(due, now))}
        </Txt>
      )}
      <NoReminder task={task} />
    </Entry>
  );
}
