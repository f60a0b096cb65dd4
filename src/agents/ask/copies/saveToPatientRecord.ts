import type { ContextInputs } from '#/agents/ask/context/contextInputs';
import { resolveSubjectFacts } from '#/agents/ask/context/resolveSubjectFacts';
import { describeParams, type SubjectFacts } from '#/agents/ask/context/subjectFacts';
import { contradicts } from '#/agents/ask/question/description';
import { type DeskState, deskFetalHeartRates } from '#/agents/desk/deskModel';
import { type Bounds, PLAUSIBLE, valueWithin } from '#/bedside/numbers/decimal';
import type { AgentDef } from '#/core/agents/registry/types';
import { FORM_FIELDS } from '#/core/specialtyPacks/specialtyPacks';
import { fieldText } from '#/core/specialtyPacks/specialtyValues';
import { joinNonEmpty } from '#/core/text/joinTexts';
import type { Times } from '#/core/values/times';
import { operations, storedPatient } from '#/workbench/document/workbench';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { timedPatientParams } from '#/workbench/patients/patientParams';
import { QUESTION_PRESSURE_NAMES, vitalsLine } from '#/workbench/patients/patientTexts';
import { VITALS, VITALS_SAVED } from '#/workbench/patients/vitals';

type RecordPart = 'safety' | 'vitals' | 'spec';

/** The place of a value in the patient record: the part, the key and the plausible bounds. */
function placeInRecord(param: string): { part: RecordPart; recordKey: string; bounds: Bounds } | undefined {
  if (param === 'weight' || param === 'cr') return { part: 'safety', recordKey: param, bounds: PLAUSIBLE[param] };
  const vital = VITALS.find(({ key }) => key === param);
  if (vital) return { part: 'vitals', recordKey: param, bounds: [vital.lo, vital.hi] };
  const fields = [...FORM_FIELDS.values()].filter(field => field.type === 'num');
  const field = fields.find(field => field.param === param) ?? fields.find(({ key }) => key === param);
  return field && { part: 'spec', recordKey: field.key, bounds: [field.lo, field.hi] };
}

/** The heart rate of a fetus. Empty for several fetuses, because the patient record has room for one only. */
function singleFetalHeartRate({ deskForm, values }: DeskState): SubjectFacts['params'] {
  const { fhr: heartRates = [] } = deskFetalHeartRates(deskForm, values);
  return heartRates.length === 1 ? { fhr: heartRates[0]! } : {};
}

const onlyWeight = (params: SubjectFacts['params']) => ({ weight: describeParams(params).weight });

/** The values that were typed on the agent's screen for a ward patient, and later than those in the patient record. */
function valuesNewerThanRecord(agent: AgentDef, inputs: ContextInputs, patient: WardPatient) {
  const { params, typingTimes: timesOfParams, desk, contradictsRecord } = resolveSubjectFacts(agent, inputs);
  const record = timedPatientParams(patient);
  const hasOtherWeight = contradicts(onlyWeight(record.params), onlyWeight(params));
  const areTypedForOtherPerson = contradictsRecord || hasOtherWeight;
  if (areTypedForOtherPerson) return [];
  const typedValues = { ...params, ...(desk && singleFetalHeartRate(desk)) };
  const typingTimes: Times = { ...timesOfParams, fhr: desk?.values.at?.fhr };
  return Object.entries(typedValues).flatMap(([param, value]) => {
    const place = placeInRecord(param);
    const time = typingTimes[param] ?? 0;
    // A typing error must not replace a correct value, because an alert for the correct value would disappear.
    const isPlausible = place && valueWithin(value, place.bounds) !== undefined;
    const isNewer = time > (record.at[param] ?? 0);
    return isPlausible && isNewer ? { ...place, param, value: String(value), time } : [];
  });
}

/** Lists the new values. `vitalsLine` lists all values of a patient, so it gets a patient with only the new ones. */
function newValuesText(
  { id, specId }: WardPatient,
  { safety, vitals, spec }: ValuesByPart,
  pressureNames?: typeof QUESTION_PRESSURE_NAMES,
): string {
  const createdAt = 0;
  const emptyPatient = newPatient(id, createdAt, specId);
  const patientWithNewValues = { ...emptyPatient, vitals, safety: { ...emptyPatient.safety, ...safety } };
  return joinNonEmpty('，', [
    vitalsLine(patientWithNewValues, Date.now(), pressureNames),
    safety.weight && `体重 ${safety.weight} kg`,
    ...Object.entries(spec).map(([key, value]) => fieldText(FORM_FIELDS.get(key)!, value)),
  ]);
}

type NewValue = ReturnType<typeof valuesNewerThanRecord>[number];
type ValuesByPart = Readonly<Record<RecordPart, Readonly<Record<string, string>>>>;

function writeIntoRecord(patient: WardPatient, newValues: readonly NewValue[], { safety, vitals, spec }: ValuesByPart) {
  const isCreatinineMeasuredAgain = 'cr' in safety;
  if (Object.keys(safety).length > 0)
    void operations.setSafety(patient.id, { ...patient.safety, ...safety }, isCreatinineMeasuredAgain);
  const timesInRecord = Object.fromEntries(newValues.map(({ recordKey, time }) => [recordKey, time]));
  const timesOfCopiedParams = Object.fromEntries(newValues.map(({ param, time }) => [param, time]));
  void operations.updatePatient(patient.id, {
    vitals: { ...patient.vitals, ...vitals },
    spec: { ...patient.spec, ...spec },
    vitalsAt: { ...patient.vitalsAt, ...timesInRecord },
    keptAt: { ...patient.keptAt, ...timesOfCopiedParams },
  });
}

/**
 * Copies values typed at the agent into the patient record, so that other screens show them, too. Returns a message for
 * the doctor, or "" if nothing was copied.
 */
export function saveToPatientRecord(agent: AgentDef, inputs: ContextInputs): string {
  const id = inputs.wardPatient?.id;
  const patient = id && storedPatient(id);
  const newValues = patient ? valuesNewerThanRecord(agent, inputs, patient) : [];
  if (!patient || newValues.length === 0) return '';
  const valuesFor = (recordPart: RecordPart) =>
    Object.fromEntries(
      newValues.flatMap(({ part, recordKey, value }) => (part === recordPart ? [[recordKey, value]] : [])),
    );
  const valuesByPart = { safety: valuesFor('safety'), vitals: valuesFor('vitals'), spec: valuesFor('spec') };
  writeIntoRecord(patient, newValues, valuesByPart);

  const text = newValuesText(patient, valuesByPart);
  const at = Math.max(...newValues.map(({ time }) => time));
  void operations.logEvent({ pid: patient.id, kind: 'vitals', title: VITALS_SAVED, text, at });
  const textForDoctor = newValuesText(patient, valuesByPart, QUESTION_PRESSURE_NAMES);
  return `已记入 ${patient.alias.trim() || '当前患者'}：${textForDoctor}`;
}
