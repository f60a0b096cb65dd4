/*
 * Draws the rows for the ward's patients and the actions below them. The list works out each
 * patient's open to-dos and hands the row a count and a flag, while the row itself derives the
 * critical values from the patient. A row has two targets: the button on the left changes the
 * current patient through `operations`, and a tap on the rest opens the record. The actions
 * receive discharged patients as well and separate them on their own.
 */
import { useState } from 'react';
import { Actions, Badge, Button, Chip, Column, IconButton, Line, RowCard, Txt } from '#/core/controls';
import { useHasRendered } from '#/core/state/useHasRendered';
import { monthAndDay } from '#/core/time/time';
import { Entry } from '#/workbench/controls/Entry';
import { FirstRows } from '#/workbench/controls/FirstRows';
import { operations } from '#/workbench/document/workbench';
import { openRecord } from '#/workbench/openRecord';
import { copyWardHandoff } from '#/workbench/patients/copyHandoff';
import { isInCare, type WardPatient, type WardTask } from '#/workbench/patients/patient';
import { criticalAlerts, unrepeatedCriticalValueAt } from '#/workbench/patients/patientAlerts';
import { patientLabel } from '#/workbench/patients/patientLabel';
import { diagnosisText } from '#/workbench/patients/patientTexts';
import { openTasksOf } from '#/workbench/patients/ward';
import { isDueBefore } from '#/workbench/reminders/due';

type WardListProps = { patients: readonly WardPatient[]; tasks: readonly WardTask[]; activeId: string; now: number };

export function WardList({ patients, tasks, activeId, now }: WardListProps) {
  // At first, draws only the rows that fit on the screen. The card of the current patient takes most of the space.
  const rowsThatFit = activeId ? 2 : 5;
  // The hook stands in the condition itself, so it runs in every render. With a current patient, a
  // ward of 8 starts with 2 rows and then grows to 8. An empty `activeId` means that there is no
  // current patient.
  const shown = useHasRendered() ? patients : patients.slice(0, rowsThatFit);
  return (
    <RowCard>
      {shown.map(patient => {
        // The count and the overdue flag come from the same list, so a patient can't be overdue
        // with a count of 0.
        const openTasks = openTasksOf(tasks, patient.id);
        return (
          <PatientRow
            key={patient.id}
            patient={patient}
            isCurrent={patient.id === activeId}
            openTaskCount={openTasks.length}
            isOverdue={openTasks.some(task => isDueBefore(task, now))}
            now={now}
          />
        );
      })}
    </RowCard>
  );
}

type PatientRowProps = {
  patient: WardPatient;
  isCurrent: boolean;
  openTaskCount: number;
  /**
   * True as soon as one open to-do is past its time. It turns the whole to-do badge from `ok` to
   * `high`, whatever the count.
   */
  isOverdue: boolean;
  now: number;
};

function PatientRow({ patient, isCurrent, openTaskCount, isOverdue, now }: PatientRowProps) {
  const criticalCount = criticalAlerts(patient, now).length;
  // 0 means that there is nothing to show. The older value is looked up only if there is no
  // critical alert, so a row carries at most one of the two badges: with 2 alerts it shows 危急 2
  // and no date.
  const oldCriticalValueAt = criticalCount > 0 ? 0 : unrepeatedCriticalValueAt(patient);
  // Works as a toggle: a press on the current patient's button sets the empty id, which leaves the
  // ward without a current patient.
  const currentSwitch = (
    <IconButton
      name={isCurrent ? 'radio-button-on' : 'radio-button-off'}
      label={`${isCurrent ? '取消当前患者' : '设为当前患者'}：${patientLabel(patient)}`}
      color={isCurrent ? 'primary' : 'faint'}
      onPress={() => operations.setActive(isCurrent ? '' : patient.id)}
    />
  );
  return (
    <Entry left={currentSwitch} onPress={() => openRecord('patient', patient.id)}>
      <Line gap={6}>
        <Column grow gap={0}>
          <Txt weight="600">{patientLabel(patient)}</Txt>
          <Txt kind="caption" lines={1}>
            {diagnosisText(patient, ' · ') || '未填诊断'}
          </Txt>
        </Column>
        {criticalCount > 0 ? <Badge level="high" label={`危急 ${criticalCount}`} /> : null}
        {oldCriticalValueAt > 0 ? (
          <Badge level="plain" label={`${monthAndDay(new Date(oldCriticalValueAt))} 后未复查`} />
        ) : null}
        {openTaskCount > 0 ? <Badge level={isOverdue ? 'high' : 'ok'} label={`待办 ${openTaskCount}`} /> : null}
      </Line>
    </Entry>
  );
}

/** The button that copies the handoff of the whole ward, and the list of discharged patients. */
export function WardActions({ patients }: { patients: readonly WardPatient[] }) {
  // `open` can still be true after the last discharged patient is gone, which is why the list
  // below also checks the length.
  const [open, setOpen] = useState(false);
  // Comparing this count with the total tells whether anyone is still in care. With 5 patients,
  // all discharged, 5 < 5 is false: the handoff button disappears, and the chip reads 已转出 5.
  const discharged = patients.filter(patient => !isInCare(patient));
  // Has to stay below `useState`, because React needs the same hooks in every render, also while
  // the ward is empty.
  if (patients.length === 0) return null;
  return (
    <>
      <Actions>
        {discharged.length < patients.length ? (
          <Button small kind="soft" icon="copy-outline" label="全病区 SBAR 交班" onPress={copyWardHandoff} />
        ) : null}
        {discharged.length > 0 ? (
          <Chip label={open ? '收起已转出' : `已转出 ${discharged.length}`} onPress={() => setOpen(!open)} />
        ) : null}
      </Actions>
      {open && discharged.length > 0 ? (
        <FirstRows items={discharged} initialCount={30} unit="位">
          {shown => (
            <RowCard>
              {shown.map(patient => (
                <Entry key={patient.id} onPress={() => openRecord('patient', patient.id)}>
                  <Txt color="muted">{patientLabel(patient)}</Txt>
                  <Txt kind="caption" lines={1}>
                    {patient.dx || '未填诊断'}
                  </Txt>
                </Entry>
              ))}
            </RowCard>
          )}
        </FirstRows>
      ) : null}
    </>
  );
}
