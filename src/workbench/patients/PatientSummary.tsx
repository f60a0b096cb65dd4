/*
 * Shows a patient at a glance: label, specialty, diagnosis, plan, alerts, and the control that
 * makes this the current patient. The texts come from helpers that take the patient record, so the
 * card holds no state and follows each stored change. `Alerts` is separate because the patient
 * page shows it a second time below the vitals form.
 */
import { UncheckedValuesNote } from '#/bedside/critical/UncheckedValuesNote';
import { Badge, Card, Check, Chip, ChipRow, Line, Prose, Txt } from '#/core/controls';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { useTheme } from '#/core/theme/theme';
import { operations } from '#/workbench/document/workbench';
import { isInCare, type WardPatient } from './patient';
import { alertParams, patientAlerts } from './patientAlerts';
import { patientLabel } from './patientLabel';
import { answersOnOtherFormsText, diagnosisText, planText, specialtySummary } from './patientTexts';

export function PatientSummary({ patient, isCurrent }: { patient: WardPatient; isCurrent: boolean }) {
  const { primary } = useTheme();
  // `dxType` has a chip of its own, so the diagnosis text is made from a copy of the patient
  // without it. If `dx` is empty, the prompt to fill it in appears even when a type is chosen.
  const { id, dx, dxType, plan } = patient;
  const pack = patientPack(patient.specId);
  // The general pack gets no chip. With no `dxType` either, the whole chip row is left out.
  const hasSpecialty = pack.id !== 'general';
  const specialty = specialtySummary(patient);
  const answersOnOtherForms = answersOnOtherFormsText(patient);
  // The coloured border marks the current patient. A discharged patient gets a badge in place of
  // the control for becoming current.
  return (
    <Card style={isCurrent && { borderWidth: 1.5, borderColor: primary }}>
      <Line>
        <Txt kind="title" grow>
          {patientLabel(patient)}
        </Txt>
        {isInCare(patient) ? null : <Badge level="plain" label="已转出" />}
      </Line>
      {hasSpecialty || dxType ? (
        <ChipRow>
          {hasSpecialty ? <Chip small label={`${pack.icon} ${pack.name}`} /> : null}
          {dxType ? <Chip small active label={dxType} /> : null}
        </ChipRow>
      ) : null}
      {dx ? (
        <Prose>{diagnosisText({ ...patient, dxType: '' })}</Prose>
      ) : (
        <Txt color="muted">未填诊断，点右上角编辑</Txt>
      )}
      {specialty ? <Prose kind="detail">{specialty}</Prose> : null}
      {answersOnOtherForms ? <Prose kind="detail">{`其他表单：${answersOnOtherForms}`}</Prose> : null}
      {plan ? <Prose kind="detail">{`计划：${planText(patient)}`}</Prose> : null}
      <Alerts patient={patient} />
      {isInCare(patient) ? (
        <Check
          radio
          label={isCurrent ? '当前患者：工具和智能体会自动带入这位患者' : '设为当前患者'}
          spoken={`设为当前患者：${patientLabel(patient)}`}
          checked={isCurrent}
          onChange={on => operations.setActive(on ? id : '')}
        />
      ) : null}
    </Card>
  );
}

/**
 * Only the level `critical` maps to the `high` badge; any other level shows as `warn`. The note
 * about unchecked values is rendered even when the list of alerts is empty, and it works from
 * `alertParams`, not from the badges.
 */
export function Alerts({ patient }: { patient: WardPatient }) {
  return (
    <>
      {patientAlerts(patient).map(({ key, level, text }) => (
        <Badge key={key} level={level === 'critical' ? 'high' : 'warn'} label={text} />
      ))}
      <UncheckedValuesNote params={alertParams(patient)} />
    </>
  );
}
