import { knownOf } from '#/agents/ask/context/known';
import { describedBy, type Known } from '#/agents/ask/context/person';
import type { Situation } from '#/agents/ask/context/situation';
import { contradicts } from '#/agents/ask/question/description';
import { deskAlerted } from '#/agents/desk/deskModel';
import { type Bounds, PLAUSIBLE, within } from '#/bedside/numbers/decimal';
import type { AgentDef } from '#/core/agents/registry/types';
import { FORM_FIELDS } from '#/core/specialtyPacks/specialtyPacks';
import { fieldText } from '#/core/specialtyPacks/specialtyValues';
import { joined } from '#/core/text/joined';
import { operations, workbench } from '#/workbench/document/workbench';
import { byId } from '#/workbench/document/workbenchDoc';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { patientRecord } from '#/workbench/patients/patientParams';
import { IN_QUESTION, vitalsLine } from '#/workbench/patients/patientTexts';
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

const byWeight = (params: Known['params']) => ({ weight: describedBy(params).weight });

/** What was typed at the agent for a ward patient since the record had its value, with the time of each. */
function typedSince(agent: AgentDef, situation: Situation, patient: WardPatient) {
  const { params, at, desk, otherPerson } = knownOf(agent, situation);
  const record = patientRecord(patient);
  if (otherPerson || contradicts(byWeight(record.params), byWeight(params))) return [];
  // The record has room for one child's.
  const { fhr = [] } = desk ? deskAlerted(desk.deskForm, desk.values) : {};
  const typed = { ...params, ...(fhr.length === 1 && { fhr: fhr[0] }) };
  const times = { ...at, fhr: desk?.values.at?.fhr };
  return Object.entries(typed).flatMap(([param, value]) => {
    const [place, time = 0] = [placeOf(param), times[param as keyof typeof times]];
    // A slip of the finger would take away a value that counts, and its alert.
    const counts = place && within(value, place[2]) !== undefined;
    return counts && time > (record.at[param] ?? 0) ? { place, param, value: String(value), time } : [];
  });
}

/**
 * Lays into a ward patient's record what was typed at the agent and has gone with a question, so that the ward, the
 * handoff and the next agent know it. Gives what the doctor is told of it, or nothing.
 */
export function keepInRecord(agent: AgentDef, situation: Situation): string {
  const id = situation.wardPatient?.id;
  const patient = id && byId(workbench.document.get().patients, id);
  const typed = patient ? typedSince(agent, situation, patient) : [];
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
  const told = (names?: typeof IN_QUESTION) =>
    joined('，', [
      vitalsLine({ ...alone, vitals, safety: { ...alone.safety, ...safety } }, undefined, names),
      safety.weight && `体重 ${safety.weight} kg`,
      ...Object.entries(spec).map(([key, value]) => fieldText(FORM_FIELDS.get(key)!, value)),
    ]);
  const at = Math.max(...typed.map(({ time }) => time));
  void operations.logEvent({ pid: patient.id, kind: 'vitals', title: VITALS_SAVED, text: told(), at });
  return `已记入 ${patient.alias.trim() || '当前患者'}：${told(IN_QUESTION)}`;
}
