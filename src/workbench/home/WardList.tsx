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
import { criticalAlerts, lastCriticalAt } from '#/workbench/patients/patientAlerts';
import { patientLabel } from '#/workbench/patients/patientLabel';
import { diagnosisText } from '#/workbench/patients/patientTexts';
import { openTasksOf } from '#/workbench/patients/ward';
import { isDueBefore } from '#/workbench/reminders/due';

type WardListProps = { patients: readonly WardPatient[]; tasks: readonly WardTask[]; activeId: string; now: number };

export function WardList({ patients, tasks, activeId, now }: WardListProps) {
  // The first picture waits for no more rows than a screen has room for; the current patient's card takes most of it.
  const shown = useHasRendered() ? patients : patients.slice(0, activeId ? 2 : 5);
  return (
    <RowCard>
      {shown.map(patient => {
        const open = openTasksOf(tasks, patient.id);
        const late = open.some(task => isDueBefore(task, now));
        return (
          <PatientRow
            key={patient.id}
            patient={patient}
            current={patient.id === activeId}
            tasks={open.length}
            late={late}
            now={now}
          />
        );
      })}
    </RowCard>
  );
}

type PatientRowProps = { patient: WardPatient; current: boolean; tasks: number; late: boolean; now: number };

function PatientRow({ patient, current, tasks, late, now }: PatientRowProps) {
  const critical = criticalAlerts(patient, now).length;
  const unchecked = critical > 0 ? 0 : lastCriticalAt(patient);
  const mark = (
    <IconButton
      name={current ? 'radio-button-on' : 'radio-button-off'}
      label={`${current ? '取消当前患者' : '设为当前患者'}：${patientLabel(patient)}`}
      color={current ? 'primary' : 'faint'}
      onPress={() => operations.setActive(current ? '' : patient.id)}
    />
  );
  return (
    <Entry left={mark} onPress={() => openRecord('patient', patient.id)}>
      <Line gap={6}>
        <Column grow gap={0}>
          <Txt weight="600">{patientLabel(patient)}</Txt>
          <Txt kind="caption" lines={1}>
            {diagnosisText(patient, ' · ') || '未填诊断'}
          </Txt>
        </Column>
        {critical > 0 ? <Badge level="high" label={`危急 ${critical}`} /> : null}
        {unchecked > 0 ? <Badge level="plain" label={`未复查 ${monthAndDay(new Date(unchecked))}`} /> : null}
        {tasks > 0 ? <Badge level={late ? 'high' : 'ok'} label={`待办 ${tasks}`} /> : null}
      </Line>
    </Entry>
  );
}

/** The ward's handoff, and those who have left it. */
export function WardActions({ patients }: { patients: readonly WardPatient[] }) {
  const [open, setOpen] = useState(false);
  const gone = patients.filter(patient => !isInCare(patient));
  if (patients.length === 0) return null;
  return (
    <>
      <Actions>
        {gone.length < patients.length ? (
          <Button small kind="soft" icon="copy-outline" label="全病区 SBAR 交班" onPress={copyWardHandoff} />
        ) : null}
        {gone.length > 0 ? (
          <Chip label={open ? '收起已转出' : `已转出 ${gone.length}`} onPress={() => setOpen(!open)} />
        ) : null}
      </Actions>
      {open && gone.length > 0 ? (
        <FirstRows items={gone} most={30} unit="位">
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
