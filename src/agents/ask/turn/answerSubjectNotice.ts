import { hasPatientValues, type TurnValues } from '#/agents/ask/turns';
import { byId, currentPatient, type WorkbenchDoc } from '#/workbench/document/workbenchDoc';
import { shortLabel } from '#/workbench/patients/patientLabel';

/**
 * Two texts that say whose values were used: `line` above the answer, and `by` in its dose check, such as "按 3床" (for
 * bed 3). Both are left out of copies of the answer.
 */
type SubjectNotice = { line: string; by: string };

/** If the values that were sent with a question were not the current patient's, says whose they were. */
export function answerSubjectNotice(turn: TurnValues, ward: WorkbenchDoc): SubjectNotice | undefined {
  const current = currentPatient(ward);
  const { pid = '' } = turn;
  const isAboutCurrent = pid === (current?.id ?? '');
  if (!hasPatientValues(turn) || isAboutCurrent) return undefined;
  const patient = byId(ward.patients, pid);
  const label = patient ? shortLabel(patient, ward.patients, '') : '';
  // A deleted patient has no name to show. Without a current patient, nobody could be confused with this one.
  if (!label && !current) return undefined;
  const by = label ? `按 ${label}` : '按提问时那位患者';
  const blankAfterLabel = label && ' ';
  return { line: `这条回答是${by}${blankAfterLabel}的资料得出的${current ? '，不是当前患者的' : ''}`, by };
}
