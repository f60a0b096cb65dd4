import { hasPatientValues, type TurnValues } from '#/agents/ask/turns';
import { byId, currentPatient, type WorkbenchDoc } from '#/workbench/document/workbenchDoc';
import { shortLabel } from '#/workbench/patients/patientLabel';

/** What stands above an answer and in its dose check, and never in its text: that is copied and sent. */
type WhoseAnswer = { line: string; by: string };

/** Whose values an answer went with, unless these are the patient's in view or nobody's. */
export function answerSubjectNotice(turn: TurnValues, ward: WorkbenchDoc): WhoseAnswer | undefined {
  const current = currentPatient(ward);
  const { pid = '' } = turn;
  if (!hasPatientValues(turn) || pid === (current?.id ?? '')) return undefined;
  const patient = byId(ward.patients, pid);
  const label = patient ? shortLabel(patient, ward.patients, '') : '';
  // With nobody current, the one in view isn't on the ward either.
  if (!label && !current) return undefined;
  const by = label ? `按 ${label}` : '按所问患者';
  return { line: `这条回答${by}${label && ' '}的资料${current ? '，不是当前患者的' : ''}`, by };
}
