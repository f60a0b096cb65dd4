/*
 * Shows one patient's record, or a message if the id no longer leads to a patient. The record
 * switches between a summary and an identity form, while the forms for specialty, vitals and
 * safety, the scores, the to-dos and the timeline stay below in both modes. It also remembers
 * whose identity the values were typed under, and warns when age or sex later suggest another
 * person in the same record. Discharge and removal come last, each behind a confirmation.
 */
import { useState } from 'react';
import { Button, confirm, Empty, IconButton, Line, Notice, Page, Screen } from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { useRouteParams } from '#/core/navigation/routeParams';
import { StorageNotice } from '#/workbench/document/StorageNotice';
import { useDiscardUntouched } from '#/workbench/document/useDiscardUntouched';
import { useWorkbench } from '#/workbench/document/WorkbenchProvider';
import { operations } from '#/workbench/document/workbench';
import { PackTools, Scores } from '#/workbench/scores/Scores';
import { IdentityEditor } from './IdentityEditor';
import { PatientActions } from './PatientActions';
import { Alerts, PatientSummary } from './PatientSummary';
import { isInCare, type WardPatient } from './patient';
import { identityWhenValuesWereTyped, isDifferentPatient, type PatientIdentity } from './patientIdentity';
import { SafetyForm } from './SafetyForm';
import { SpecialtyForm } from './SpecialtyForm';
import { Tasks } from './Tasks';
import { Timeline } from './Timeline';
import { VitalsForm } from './VitalsForm';

const OTHER_PATIENT_WARNING =
  '换了患者？体重、过敏、体征、待办和时间线仍是上一位的，会算在这位身上。新患者请回工作台点「+ 新建」。';

export function PatientScreen() {
  const { id = '', fresh } = useRouteParams<'id' | 'fresh'>();
  // Looked up again on each render, so when the record is removed while this page is open, the
  // page changes to the message below.
  const patient = useWorkbench().getPatient(id);
  // The `key` makes a new form for each patient. Otherwise typed values could be saved for the wrong patient.
  if (patient) return <PatientRecord key={id} patient={patient} fresh={fresh === '1'} />;
  return (
    <Screen title="患者">
      <StorageNotice />
      <Empty icon="person-outline" title="这位患者已移除" action="回工作台" onAction={goBackOrHome} />
    </Screen>
  );
}

function PatientRecord({ patient, fresh }: { patient: WardPatient; fresh: boolean }) {
  const { wb, active } = useWorkbench();
  // `fresh` sets only the first state. After that the switch in the title bar decides, so a new
  // record can be closed for editing like any other.
  const [isEditing, setIsEditing] = useState(fresh);
  useDiscardUntouched('patient', patient, fresh);

  // The identity that the clinical values belong to. It starts as the patient at the time the
  // record opens and may lag behind the edited patient, which is what makes a swap noticeable.
  const [lastIdentity, setIdentity] = useState<PatientIdentity>({ recordWithAge: patient, sex: patient.sex });
  const identity = identityWhenValuesWereTyped(lastIdentity, patient, wb, isEditing);
  // Sets state during render, so React renders again at once with the new identity. Comparing the
  // two parts, and not the objects, ends this after one step even if the function returns a new
  // object with the same content.
  if (identity.recordWithAge !== lastIdentity.recordWithAge || identity.sex !== lastIdentity.sex) setIdentity(identity);
  // Built once and placed in several spots: inside the identity form while editing, under the
  // summary otherwise, and again below the specialty form when the age is empty but `agem` is
  // filled.
  const otherPatientWarning = isDifferentPatient(identity, patient) ? (
    <Notice tone="warn">{OTHER_PATIENT_WARNING}</Notice>
  ) : null;

  const { id, specId, spec } = patient;
  const editSwitch = (
    <IconButton
      name={isEditing ? 'checkmark' : 'create-outline'}
      label={isEditing ? '完成' : '编辑'}
      color="primary"
      onPress={() => setIsEditing(!isEditing)}
    />
  );
  // An alias of spaces alone counts as missing, so the title falls back to 新患者.
  return (
    <Screen title={patient.alias.trim() || '新患者'} right={editSwitch}>
      <Page>
        <StorageNotice />
        {isEditing ? (
          <IdentityEditor patient={patient} autoFocus={fresh} otherPatientWarning={otherPatientWarning} />
        ) : (
          <>
            <PatientSummary patient={patient} isCurrent={active?.id === id} />
            {otherPatientWarning}
          </>
        )}
        <PatientActions patient={patient} />
        <SpecialtyForm id={id} specId={specId} stored={spec} />
        {/* Repeats the warning, because a baby's age (月龄) is typed in the form above, far below the first warning. */}
        {!patient.age && spec.agem ? otherPatientWarning : null}
        <VitalsForm patient={patient} />
        {/* Repeats the alerts of the summary, which is out of sight when the doctor saves a critical value here. */}
        <Alerts patient={patient} />
        <SafetyForm patient={patient} />
        <Scores patient={patient} />
        <PackTools id={id} specId={specId} />
        <Tasks patient={patient} tasks={wb.tasks} />
        <Timeline patient={patient} events={wb.events} />
        <DischargeButtons id={id} isOnWard={isInCare(patient)} />
      </Page>
    </Screen>
  );
}

function DischargeButtons({ id, isOnWard }: { id: string; isOnWard: boolean }) {
  // One button serves both directions. With `isOnWard` true, a confirmed tap stores `out`; with
  // false it stores `active`. Only the status is sent, and a cancelled dialog changes nothing.
  async function toggleDischarge() {
    const isConfirmed = isOnWard
      ? await confirm('转出/出院？', '资料和时间线保留在「已转出」里，可随时恢复。')
      : await confirm('重新收回在管？');
    if (isConfirmed) await operations.updatePatient(id, { status: isOnWard ? 'out' : 'active' });
  }

  async function remove() {
    // The question must come before everything else, because the removal also takes the timeline
    // and the to-dos and cannot be undone.
    if (!(await confirm('删除这位患者？', '资料、时间线和待办都会从本机删除，无法恢复。', '删除'))) return;
    void operations.removePatient(id);
    // Leaves without waiting for the removal. Staying would show the message that this patient has
    // been removed.
    goBackOrHome();
  }

  return (
    <Line>
      <Button
        grow
        kind="ghost"
        icon={isOnWard ? 'exit-outline' : 'enter-outline'}
        label={isOnWard ? '转出/出院' : '恢复在管'}
        onPress={toggleDischarge}
      />
      <Button kind="danger" icon="trash-outline" label="删除" onPress={remove} />
    </Line>
  );
}
