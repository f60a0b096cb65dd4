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
import { identityOfValues, isDifferentPatient, type PatientIdentity } from './patientIdentity';
import { SafetyForm } from './SafetyForm';
import { SpecialtyForm } from './SpecialtyForm';
import { Tasks } from './Tasks';
import { Timeline } from './Timeline';
import { VitalsForm } from './VitalsForm';

const TYPED_OVER =
  '换了患者？体重、过敏、体征、待办和时间线仍是上一位的，会算在这位身上。新患者请回工作台点「+ 新建」。';

/** The record of one patient under care. */
export function PatientScreen() {
  const { id = '', fresh } = useRouteParams<'id' | 'fresh'>();
  const patient = useWorkbench().getPatient(id);
  // The key keeps one patient's drafts from being saved under another.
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
  const [editing, setEditing] = useState(fresh);
  useDiscardUntouched('patient', patient, fresh);

  const [lastOwner, setOwner] = useState<PatientIdentity>({ aged: patient, sex: patient.sex });
  const owner = identityOfValues(lastOwner, patient, wb, editing);
  if (owner.aged !== lastOwner.aged || owner.sex !== lastOwner.sex) setOwner(owner);
  const typedOver = isDifferentPatient(owner, patient) ? <Notice tone="warn">{TYPED_OVER}</Notice> : null;

  const { id, specId, spec } = patient;
  const editSwitch = (
    <IconButton
      name={editing ? 'checkmark' : 'create-outline'}
      label={editing ? '完成' : '编辑'}
      color="primary"
      onPress={() => setEditing(!editing)}
    />
  );
  return (
    <Screen title={patient.alias.trim() || '新患者'} right={editSwitch}>
      <Page>
        <StorageNotice />
        {editing ? (
          <IdentityEditor patient={patient} autoFocus={fresh} typedOver={typedOver} />
        ) : (
          <>
            <PatientSummary patient={patient} current={active?.id === id} />
            {typedOver}
          </>
        )}
        <PatientActions patient={patient} />
        <SpecialtyForm id={id} specId={specId} stored={spec} />
        {/* A 月龄 that is typed here in place of the age is out of sight of the summary. */}
        {!patient.age && spec.agem ? typedOver : null}
        <VitalsForm patient={patient} />
        {/* The summary is out of sight, or gives way to the editor, at the moment a critical value is saved. */}
        <Alerts patient={patient} />
        <SafetyForm patient={patient} />
        <Scores patient={patient} />
        <PackTools id={id} specId={specId} />
        <Tasks patient={patient} tasks={wb.tasks} />
        <Timeline patient={patient} events={wb.events} />
        <Departure id={id} cared={isInCare(patient)} />
      </Page>
    </Screen>
  );
}

function Departure({ id, cared }: { id: string; cared: boolean }) {
  async function discharge() {
    const sure = cared
      ? await confirm('转出/出院？', '资料和时间线保留在「已转出」里，可随时恢复。')
      : await confirm('重新收回在管？');
    if (sure) await operations.updatePatient(id, { status: cared ? 'out' : 'active' });
  }

  async function remove() {
    if (!(await confirm('删除这位患者？', '资料、时间线和待办都会从本机删除，无法恢复。', '删除'))) return;
    void operations.removePatient(id);
    goBackOrHome();
  }

  return (
    <Line>
      <Button
        grow
        kind="ghost"
        icon={cared ? 'exit-outline' : 'enter-outline'}
        label={cared ? '转出/出院' : '恢复在管'}
        onPress={discharge}
      />
      <Button kind="danger" icon="trash-outline" label="删除" onPress={remove} />
    </Line>
  );
}
