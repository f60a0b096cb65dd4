import { useState } from 'react';
import { Card, Chips, IconButton, Rows, Section, Txt, toast } from '#/core/controls';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { dotted } from '#/core/text/joined';
import { useNow } from '#/core/time/useNow';
import { Composer } from '#/workbench/controls/Composer';
import { Entry } from '#/workbench/controls/Entry';
import { STRUCK, Tick } from '#/workbench/controls/Tick';
import { operations } from '#/workbench/document/workbench';
import { NO_REMINDER_TEXT } from '#/workbench/reminders/DueChoice';
import { dueBefore, duePresets, dueText } from '#/workbench/reminders/due';
import type { WardTask } from './patient';
import { taskListOf } from './ward';

const REMINDERS = [{ key: '', label: '不提醒' }, ...duePresets()];

export function Tasks({ id, specId, tasks }: { id: string; specId: string; tasks: readonly WardTask[] }) {
  const now = useNow();
  const own = taskListOf(tasks, id);
  const open = own.filter(task => !task.done).length;
  return (
    <Section title="待办" sub={open > 0 ? `${open} 项未完成` : '到点在手机上提醒'}>
      <NewTask id={id} usual={patientPack(specId).tasks} />
      {own.length > 0 ? (
        <Rows>
          {own.map(task => (
            <TaskRow key={task.id} task={task} now={now} />
          ))}
        </Rows>
      ) : null}
    </Section>
  );
}

function NewTask({ id, usual }: { id: string; usual: readonly string[] }) {
  const [text, setText] = useState('');
  const [reminder, setReminder] = useState('');

  async function add() {
    const due = duePresets().find(preset => preset.key === reminder)?.at;
    setText('');
    setReminder('');
    if (!(await operations.addTask(id, text, due)) && due) toast(NO_REMINDER_TEXT);
  }

  return (
    <Card gap={12}>
      <Composer
        text={text}
        onChange={setText}
        onSend={add}
        placeholder="如：复查血气、追痰培养"
        action={{ icon: 'add', label: '添加待办' }}
      />
      {usual.length > 0 ? (
        <Chips
          scroll
          options={usual.map(task => ({ key: task, label: `+ ${task}` }))}
          value={text}
          onChange={task => setText(task === text ? '' : task)}
        />
      ) : null}
      <Chips scroll options={REMINDERS} value={reminder} onChange={key => setReminder(key === reminder ? '' : key)} />
    </Card>
  );
}

function TaskRow({ task, now }: { task: WardTask; now: number }) {
  const { id, text, done, due, notif } = task;
  const late = dueBefore(task, now);
  return (
    <Entry
      left={<Tick label={text} done={done} onPress={() => operations.toggleTask(id)} />}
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
      <Txt {...(done && STRUCK)}>{text}</Txt>
      {done || due === undefined ? null : (
        <Txt kind="caption" color={late ? 'danger' : undefined}>
          {dotted(late ? '已超时' : notif && '提醒', dueText(due, now))}
        </Txt>
      )}
    </Entry>
  );
}
