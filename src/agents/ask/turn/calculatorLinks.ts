import type { TimedParams } from '#/agents/ask/context/newestValues';
import { wasReplacedByCorrection } from '#/agents/ask/history';
import { type AgentTurn, isAboutSubject, isRecentTurn, subjectKeyOf } from '#/agents/ask/turns';
import { flagDefinitionsOf } from '#/agents/card/recognisedValues';
import type { Person } from '#/bedside/critical/person';
import { withoutUndefined } from '#/bedside/numbers/decimal';
import type { PatientValues } from '#/core/agents/client/records';
import { parseSitePath } from '#/core/site/sitePaths';
import { encodeUrlPart } from '#/core/text/wellFormed';
import type { Params } from '#/tools/prefill/fillSlots';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams, patientTimes } from '#/workbench/patients/patientParams';
import { patientPerson } from '#/workbench/patients/patientSafety';
import { savedAt } from '#/workbench/patients/valueTimes';
import { CLEARANCE_PARAMS, KIDNEY_DOSE_TABLES, markAsOtherPerson, prefillFor } from '#/workbench/scores/prefillFor';
import { kidneyCaveat } from '#/workbench/scores/suitability';
import { NOT_STATED, statedValue, UNCERTAIN } from './statedValue';

/** Entries of a patient record that are never sent with a question. */
const NEVER_SENT: readonly string[] = ['note', 'task', 'reminder'];

/** Returns when the record last got a value that may be sent with a question. */
const lastTypedAt = ({ vitalsAt }: WardPatient): number =>
  Math.max(0, ...Object.entries(vitalsAt).map(([key, at = 0]) => (NEVER_SENT.includes(key) ? 0 : at)));

/** The source of a calculator's values: a question with its answer, or values that were typed into a form. */
export type CalculatorBasis = Pick<
  AgentTurn,
  'id' | 'q' | 'pid' | 'topic' | 'params' | 'person' | 'safety' | 'again' | 'tools'
> & {
  /** The earlier questions about the same person, without those that the doctor stopped and then corrected. */
  earlier?: readonly AgentTurn[];
};

export function withEarlierQuestions(turn: AgentTurn, turns: readonly AgentTurn[]): CalculatorBasis {
  const before = turns.filter(({ id }) => id < turn.id);
  const hasOutdatedValues = (other: AgentTurn) => other.again || wasReplacedByCorrection(other, before, turn);
  const earlier = before.filter(other => isAboutSubject(other, subjectKeyOf(turn)) && !hasOutdatedValues(other));
  return { ...turn, earlier };
}

/** True for a question about another person than the current patient, but not for a question about no patient. */
const isAboutOtherPerson = ({ pid, topic }: CalculatorBasis, current: WardPatient | null) =>
  !topic && pid !== current?.id;

/** Lists what the doctor has written about one value in questions since `time`: 90 in "肌酐 90" (creatinine 90). */
function statementsSince(time: number, param: string, asked: CalculatorBasis) {
  const { earlier = [], again: isOldQuestion } = asked;
  // If the doctor has asked an old question again, its numbers are ignored, because they are out of date.
  const questions = isOldQuestion ? earlier : [...earlier, asked];
  return questions.flatMap((question, index) => {
    const value = question.id < time ? NOT_STATED : statedValue(param, question, questions.slice(0, index));
    const typedValueThen = question.params?.[param];
    return value === NOT_STATED ? [] : { value, typedValueThen, isInAnsweredQuestion: question === asked };
  });
}

const EMPTY_FIELD = undefined;

/** Returns a patient's value as it is now. If it is uncertain, the field stays empty: an old value may cost a life. */
function validValue(param: string, asked: CalculatorBasis, record: Required<TimedParams>, isDoseTable: boolean) {
  const recordedAt = savedAt(record.at, param);
  const wasRecordedAfterQuestion = recordedAt > asked.id;
  if (wasRecordedAfterQuestion) return record.params[param];

  const typedValue = asked.params?.[param];
  const statements = statementsSince(recordedAt, param, asked);
  const lastStatement = statements.at(-1);
  const wasTypedAfterStatement = typedValue !== lastStatement?.typedValueThen;
  if (!lastStatement || wasTypedAfterStatement) return typedValue;

  // In a dose table, the doctor can't fill in a missing value. So the table gets the last number that a question gives.
  // If this number differs from the patient record, the table marks no row.
  if (isDoseTable) return statements.findLast(({ value }) => value !== UNCERTAIN)?.value;
  // If an earlier question gives another value than the typed one, nobody knows which is right. So the calculator's
  // field stays empty until the doctor fills it in.
  const { value, isInAnsweredQuestion } = lastStatement;
  return isInAnsweredQuestion && value !== UNCERTAIN ? value : EMPTY_FIELD;
}

/** Returns the values for the calculators below an answer: those that were sent, stated in questions or typed later. */
export function valuesAfterTurn(asked: CalculatorBasis, patient: WardPatient | null, isDoseTable = false) {
  const { params: sentParams = {}, tools } = asked;
  const record = { params: patientParams(patient), at: patient ? patientTimes(patient) : {} };
  const allParams = Object.keys({ ...record.params, ...sentParams, ...tools?.params });
  const values = Object.fromEntries(allParams.map(param => [param, validValue(param, asked, record, isDoseTable)]));
  const isSentClearanceValid = CLEARANCE_PARAMS.every(param => values[param] === sentParams[param]);
  const { egfr, crcl } = isSentClearanceValid ? sentParams : {};
  return withoutUndefined({ ...values, egfr, crcl }) as PatientValues['params'];
}

/** Returns the facts about the person. If the record got a creatinine after the question, the record's facts count. */
function personToday({ id: askedAt, person }: CalculatorBasis, patient: WardPatient | null): Person | undefined {
  const hasNewerCreatinine = patient && savedAt(patientTimes(patient), 'cr') > askedAt;
  return hasNewerCreatinine ? { ...person, rising: undefined, ...patientPerson(patient) } : person;
}

/** `patient` is null for a person without a patient record. `params` is missing if the values are too old. */
type ValidFacts = { patient: WardPatient | null; person?: Person; params?: Params };

/** Returns the facts for a calculator, without old values. A dose table needs even these to check the creatinine. */
function validFacts(asked: CalculatorBasis, current: WardPatient | null, now = Date.now(), toolKey = ''): ValidFacts {
  const patient = isAboutOtherPerson(asked, current) ? null : current;
  const isAboutNoPatient = asked.topic;
  if (isAboutNoPatient && patient) return { patient };
  const isDoseTable = KIDNEY_DOSE_TABLES.includes(toolKey);
  // A dose table marks the row for the record's creatinine, but not if a question gives a newer creatinine. Even an old
  // question may give one, so a dose table gets old values, too.
  const needsCreatinineOfAnyAge = patient && isDoseTable;
  const areValuesTooOld = !isRecentTurn(asked, now) && !needsCreatinineOfAnyAge;
  // After two hours, the doctor may have gone on to another person. So without a patient record, no facts are used.
  if (areValuesTooOld) return patient ? { patient, person: asked.person } : { patient };
  return { patient, person: personToday(asked, patient), params: valuesAfterTurn(asked, patient, isDoseTable) };
}

export const hasValuesToPrefill = (asked: CalculatorBasis, current: WardPatient | null, now: number): boolean =>
  Object.keys(validFacts(asked, current, now).params ?? {}).length > 0;

/** The words of the recent questions and the findings that the service has read in them, such as "on oxygen". */
function findingsInWords(asked: CalculatorBasis): string {
  const recentQuestions = [...(asked.earlier ?? []), asked].filter(question => isRecentTurn(question, asked.id));
  const findingsReadByService = flagDefinitionsOf(asked.tools ?? {});
  return [...recentQuestions.map(({ q }) => q), ...findingsReadByService.map(({ label }) => label)].join('，');
}

/** If the level of consciousness is missing, the service assumes that the patient is awake. */
const withAssumedGcs = (params: Params): Params => ({ gcs: 15, ...params });

/** Returns a calculator's values as JSON. Without values, this is "{}": "" would mean the current patient's values. */
export function prefillFromAnswer(
  toolKey: string,
  asked: CalculatorBasis,
  current: WardPatient | null,
  /** The values from which the service has calculated its result, as JSON. */
  servicePrefill?: string | null,
) {
  const { patient, person = {}, params } = validFacts(asked, current, Date.now(), toolKey);
  const findings = findingsInWords(asked);
  const prefillWith = (values?: Params) => prefillFor(toolKey, values, person, patient, findings);

  /** True if the calculator would get the same values now as when the service calculated its result. */
  function isServiceUpToDate(): boolean {
    const wasRecordChangedSince = patient && lastTypedAt(patient) > asked.id;
    if (!params || wasRecordChangedSince || kidneyCaveat(toolKey, person)) return false;
    const paramsUsedByService = { ...asked.params, ...asked.tools?.params };
    return prefillWith(withAssumedGcs(paramsUsedByService)) === prefillWith(withAssumedGcs(params));
  }
  const prefill = servicePrefill && isServiceUpToDate() ? servicePrefill : prefillWith(params) || '{}';
  return isAboutOtherPerson(asked, current) ? markAsOtherPerson(prefill) : prefill;
}

/** Returns the link from a result in an answer to its calculator, which opens with the patient's up-to-date values. */
export function resultLink(
  { key, href }: { key: string; href: string },
  asked: CalculatorBasis,
  current: WardPatient | null,
) {
  const servicePrefill = parseSitePath(href)?.query.get('v');
  const upToDatePrefill = prefillFromAnswer(key, asked, current, servicePrefill);
  const [addressWithoutPrefill] = href.split('?');
  return `${addressWithoutPrefill}?v=${encodeUrlPart(upToDatePrefill)}`;
}
