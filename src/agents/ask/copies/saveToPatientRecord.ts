import type { ContextInputs } from '#/agents/ask/context/contextInputs';
import { resolveSubjectFacts } from '#/agents/ask/context/resolveSubjectFacts';
import { describeParams, type SubjectFacts } from '#/agents/ask/context/subjectFacts';
import { contradicts } from '#/agents/ask/question/description';
import { deskFetalHeartRates } from '#/agents/desk/deskModel';
import { type Bounds, PLAUSIBLE, valueWithin } from '#/bedside/numbers/decimal';
import type { AgentDef } from '#/core/agents/registry/types';
import { FORM_FIELDS } from '#/core/specialtyPacks/specialtyPacks';
import { fieldText } from '#/core/specialtyPacks/specialtyValues';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { timedPatientParams } from '#/workbench/patients/patientParams';
import { QUESTION_PRESSURE_NAMES, vitalsLine } from '#/workbench/patients/patientTexts';
import { VITALS, VITALS_SAVED } from '#/workbench/patients/vitals';

type Member = 'safety' | 'vitals' | 'spec';

/** Where the record holds a parameter, under which key, and what counts there. */
function placeOf(param: string): [Member, string, Bounds] | undefined {
  if (param === 'weight' || param === 'cr') return ['safety', param, PLAUSIBLE[param]];
  const vital = VITALS.find(({ key }) => key === param);
  if (vital) return ['vitals', param, [vital.lo, vital.hi]];
  const fields = [...FORM_FIELDS.values()].filter(field => field.type === 'num');
  const field = fields.find(field => field.param === param) ?? fields.find(({ key }) => key === param);
  return field && ['spec', field.key, [field.lo, field.hi]];
}

const byWeight = (params: SubjectFacts['params']) => ({ weight: describeParams(params).weight });

/** What was typed at the agent for a ward patient since the record had its value, with the time of each. */
function typedSince(agent: AgentDef, inputs: ContextInputs, patient: WardPatient) {
  const { params, at, desk, contradictsRecord } = resolveSubjectFacts(agent, inputs);
  const record = timedPatientParams(patient);
  if (contradictsRecord || contradicts(byWeight(record.params), byWeight(params))) return [];
  // The record has room for one child's.
  const { fhr = [] } = desk ? deskFetalHeartRates(desk.deskForm, desk.values) : {};
  const typed = { ...params, ...(fhr.length === 1 && { fhr: fhr[0] }) };
  const times = { ...at, fhr: desk?.values.at?.fhr };
  return Object.entries(typed).flatMap(([param, value]) => {
    const [place, time = 0] = [placeOf(param), times[param as keyof typeof times]];
    // A slip of the finger would take away a value that counts, and its alert.
    const counts = place && valueWithin(value, place[2]) !== undefined;
    return counts && time > (record.at[param] ?? 0) ? { place, param, value: String(value), time } : [];
  });
}

/**
 * Lays into a ward patient's record what was typed at the agent and has gone with a question, so that the ward, the
 * handoff and the next agent know it. Gives what the doctor is told of it, or nothing.
 */
export function saveToPatientRecord(agent: AgentDef, inputs: ContextInputs): string {
  const id = inputs.wardPatient?.id;
  const patient = id && byId(workbench.document.get().patients, id);
  const typed = patient ? typedSince(agent, inputs, patient) : [];
  if (!patient || typed.length === 0) return '';
  const into = (member: Member) =>
    Object.fromEntries(typed.flatMap(({ place: [its, key], value }) => (its === member ? [[key, value]] : [])));
  const [safety, vitals, spec] = [into('safety'), into('vitals'), into('spec')];

  if (Object.keys(safety).length > 0)
    void operations.setSafety(patient.id, { ...patient.safety, ...safety }, 'cr' in safety);
  void operations.updatePatient(patient.id, {
    vitals: { ...patient.vitals, ...vitals },
    spec: { ...patient.spec, ...spec },
    vitalsAt: { ...patient.vitalsAt, ...Object.fromEntries(typed.map(({ place: [, key], time }) => [key, time])) },
    keptAt: { ...patient.keptAt, ...Object.fromEntries(typed.map(({ param, time }) => [param, time])) },
  });

  const alone = newPatient(patient.id, 0, patient.specId);
  const told = (names?: typeof QUESTION_PRESSURE_NAMES) =>
    joinNonEmpty('，', [
      vitalsLine({ ...alone, vitals, safety: { ...alone.safety, ...safety } }, undefined, names),
      safety.weight && `体重 ${safety.weight} kg`,
      ...Object.entries(spec).map(([key, value]) => fieldText(FORM_FIELDS.get(key)!, value)),
    ]);
  const at = Math.max(...typed.map(({ time }) => time));
  void operations.logEvent({ pid: patient.id, kind: 'vitals', title: VITALS_SAVED, text: told(), at });
  return `已记入 ${patient.alias.trim() || '当前患者'}：${told(QUESTION_PRESSURE_NAMES)}`;
}
