/*
 * Draws the ward part of the home page: totals, the current patient, tiles for the usual scores,
 * the patients in care and today's to-dos. The parts share one `wb` and one `now` from the caller,
 * so counts, badges and due texts belong to the same moment. When nobody is in care, an
 * introduction built from the specialty pack takes the place of the list. Records open through
 * `openRecord`, and a to-do is ticked through `useTicking`.
 */
import { Badge, Button, ChipRow, Figures, RowCard, Section, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import type { SpecialtyPack } from '#/core/specialtyPacks/types';
import { useHasRendered } from '#/core/state/useHasRendered';
import { Entry } from '#/workbench/controls/Entry';
import { FirstRows } from '#/workbench/controls/FirstRows';
import { Strip } from '#/workbench/controls/Strip';
import { STRUCK_THROUGH, Tick } from '#/workbench/controls/Tick';
import { byId, currentPatient, type WorkbenchDoc } from '#/workbench/document/workbenchDoc';
import { addAndOpenPatient, openRecord } from '#/workbench/openRecord';
import { isInCare, type WardPatient, type WardTask } from '#/workbench/patients/patient';
import { shortLabel } from '#/workbench/patients/patientLabel';
import { useTicking } from '#/workbench/patients/useTicking';
import { toDoText } from '#/workbench/patients/valueTimes';
import { dashboard, wardTasks } from '#/workbench/patients/ward';
import { dueText, isDueBefore } from '#/workbench/reminders/due';
import { NoReminder } from '#/workbench/reminders/NoReminder';
import { usualTools } from '#/workbench/scores/usualTools';
import { packHeading } from '#/workbench/wording';
import { CurrentPatient } from './CurrentPatient';
import { Intro, type Step } from './Intro';
import { WardActions, WardList } from './WardList';

/**
 * `Intro` numbers the steps by position, so a new order here also changes the numbers on the page.
 */
const INTRO_STEPS: readonly Step[] = [
  ['calculator-outline', '临床工具', '评分自动带入患者数值'],
  ['sparkles-outline', '智能体', '提问自动附上病情摘要'],
  ['grid-outline', '工作台', '时间线、待办、交班一处收口'],
];

type Ward = { wb: WorkbenchDoc; now: number };

/** The ward patients and their to-dos. `compact` hides the totals at the top and the buttons for scores. */
export function WardOverview({ pack, compact, wb, now }: Ward & { pack: SpecialtyPack; compact: boolean }) {
  // `null` if no patient is current. The patient's card is then left out, and the scores change
  // their subtitle.
  const current = currentPatient(wb);
  // Only the list is limited to patients in care. `WardActions` gets all of `wb.patients`, so
  // discharged patients stay within reach even when the introduction is showing.
  const patientsInCare = wb.patients.filter(isInCare);
  // The to-dos are out of sight below the patients, so they are drawn a moment later.
  const hasRendered = useHasRendered();
  return (
    <>
      {compact ? null : <Counts wb={wb} now={now} />}
      {current ? <CurrentPatient patient={current} now={now} /> : null}
      {compact ? null : <UsualScores pack={pack} current={current} />}
      <Section
        title={`${compact ? '' : packHeading(pack)}在管患者`}
        sub="只存本机 · 只用床号或代号"
        action="+ 新建"
        onAction={() => addAndOpenPatient(pack.id)}
      >
        {patientsInCare.length > 0 ? (
          <WardList patients={patientsInCare} tasks={wb.tasks} activeId={wb.activeId} now={now} />
        ) : (
          <PatientIntro pack={pack} />
        )}
        <WardActions patients={wb.patients} />
      </Section>
      {hasRendered ? <WardTasks wb={wb} now={now} /> : null}
    </>
  );
}

function Counts({ wb, now }: Ward) {
  // Overdue to-dos outrank those due soon. With 5 open and 2 overdue, the label reads 待办·2 超时
  // above a red 5. With 5 open, none overdue and one due soon, it is a plain 待办 with a gold 5. The
  // last figure adds scores and questions into one number.
  const { active, critical, openTasks, overdue, dueSoon, calcsToday, asksToday } = dashboard(wb, now);
  return (
    <Figures
      figures={[
        { label: '在管患者', value: active },
        { label: '危急提示', value: critical, color: critical > 0 && 'danger' },
        overdue > 0
          ? { label: `待办·${overdue} 超时`, value: openTasks, color: 'danger' }
          : { label: '待办', value: openTasks, color: dueSoon > 0 && 'gold' },
        { label: '今日评分/问答', value: calcsToday + asksToday },
      ]}
    />
  );
}

/**
 * `current` changes only the subtitle, with 当前患者 standing in for an empty alias. A tile passes
 * just the tool's key to `goRef`, so nothing about the patient travels with the tap.
 */
function UsualScores({ pack, current }: { pack: SpecialtyPack; current: WardPatient | null }) {
  // A pack without usual tools gets no section at all, rather than a heading over an empty strip.
  const tools = usualTools(pack);
  if (tools.length === 0) return null;
  return (
    <Section
      title={`${packHeading(pack)}常用评分`}
      sub={current ? `自动带入 ${current.alias || '当前患者'} 的数值` : '设了当前患者会自动带入数值'}
    >
      <Strip
        tiles={tools.map(({ key, short, group }) => ({
          key,
          title: short,
          sub: group,
          onPress: () => goRef('tool', key),
        }))}
      />
    </Section>
  );
}

function introText(pack: SpecialtyPack): string {
  // A pack without fields of its own has no form to describe, so it gets the general text.
  if (pack.fields.length === 0)
    return '新建一位患者（填床号、年龄、诊断和几项体征），NEWS2、qSOFA 等评分会自动算出；设为当前患者后，再去用工具、问智能体，结果都会回到这位患者的时间线，最后一键生成 SBAR 交班和病程草稿。';
  // Names at most 4 fields and 3 scores to keep the text short. A pack with 6 fields lists the
  // first 4, joined by 、 and followed by 等, so the order within the pack decides what is
  // mentioned.
  const fields = pack.fields.slice(0, 4).map(field => field.label);
  const scores = usualTools(pack)
    .slice(0, 3)
    .map(tool => tool.short);
  return `新建患者时会出现${pack.name}专科表单（${fields.join('、')}等）和病史勾选，${scores.join('、')}等评分按这些数值自动算出；交班和病程草稿也会带上专科内容。`;
}

/**
 * The heading depends on the pack's id, but the text on whether the pack has fields. A specialty
 * without fields therefore shows its own title above the general text.
 */
function PatientIntro({ pack }: { pack: SpecialtyPack }) {
  return (
    <Intro
      heading={pack.id === 'general' ? '把工具、智能体和交班串成一条线' : `${pack.title}：${pack.blurb}`}
      steps={INTRO_STEPS}
      text={introText(pack)}
    >
      {pack.focus.length > 0 ? (
        <ChipRow>
          {pack.focus.map(point => (
            <Badge key={point} level="warn" label={`关注 · ${point}`} />
          ))}
        </ChipRow>
      ) : null}
      <Button icon="add" label={`新建第一位${packHeading(pack)}患者`} onPress={() => addAndOpenPatient(pack.id)} />
    </Intro>
  );
}

/**
 * The lookup of the patient's name asserts a result, so it relies on `wardTasks` returning only
 * to-dos whose `pid` is in `wb.patients`. Keep this true when changing which to-dos are selected.
 */
function WardTasks({ wb, now }: Ward) {
  // Both come from one hook call: `tick` receives the task of the pressed row, and `isInDoneList`
  // goes to `wardTasks` for the choice of rows.
  const { isInDoneList, tick } = useTicking();
  const tasks = wardTasks(wb, isInDoneList);
  // Comes after the hook, which has to run even on a day without to-dos.
  if (tasks.length === 0) return null;
  return (
    <Section title="今日待办" sub="按提醒时间排序，到点手机提醒">
      <FirstRows items={tasks} initialCount={8} unit="项">
        {shown => (
          <RowCard>
            {shown.map(task => (
              <TaskRow
                key={task.id}
                task={task}
                name={shortLabel(byId(wb.patients, task.pid)!, wb.patients)}
                now={now}
                onTick={() => tick(task)}
              />
            ))}
          </RowCard>
        )}
      </FirstRows>
    </Section>
  );
}

/**
 * The name arrives ready-made, because making it takes the list of all patients, which a row
 * doesn't have.
 */
type TaskRowProps = { task: WardTask; name: string; now: number; onTick: () => void };

function TaskRow({ task, name, now, onTick }: TaskRowProps) {
  const { pid, text, done, due } = task;
  // A finished to-do is struck through and no longer counts as overdue, so it loses the red colour
  // and the 已超时 prefix. Its time still shows if it has one.
  const isOverdue = !done && isDueBefore(task, now);
  return (
    <Entry left={<Tick label={text} done={done} onPress={onTick} />} onPress={() => openRecord('patient', pid)}>
      <Txt {...(done && STRUCK_THROUGH)}>
        <Txt weight="700" {...(done && STRUCK_THROUGH)}>
          {name}
        </Txt>
        {` ${toDoText(task, now)}`}
      </Txt>
      {due === undefined ? null : (
        <Txt kind="caption" color={isOverdue ? 'danger' : undefined}>
          {(isOverdue ? '已超时 · ' : '') + dueText(due, now)}
        </Txt>
      )}
      <NoReminder task={task} />
    </Entry>
  );
}
