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
const lastTypedAt = ({ vitalsAt: typingTimes }: WardPatient): number =>
  Math.max(0, ...Object.entries(typingTimes).map(([key, typedAt = 0]) => (NEVER_SENT.includes(key) ? 0 : typedAt)));

/** The source of a calculator's values: a question with its answer, or values that were typed into a form. */
export type CalculatorBasis = Pick<
  AgentTurn,
  'id' | 'q' | 'pid' | 'topic' | 'params' | 'person' | 'safety' | 'again' | 'tools'
> & {
  /** The earlier questions about the same person, without those that the doctor stopped and then corrected. */
  earlier?: readonly AgentTurn[];
};

export function withEarlierQuestions(turn: AgentTurn, turns: readonly AgentTurn[]): CalculatorBasis {
  const turnsBefore = turns.filter(({ id }) => id < turn.id);
  const hasOutdatedValues = (other: AgentTurn) => other.again || wasReplacedByCorrection(other, turnsBefore, turn);
  const earlier = turnsBefore.filter(other => isAboutSubject(other, subjectKeyOf(turn)) && !hasOutdatedValues(other));
  return { ...turn, earlier };
}

/** True for a question about another person than the current patient, but not for a question about no patient. */
const isAboutOtherPerson = ({ pid, topic: isAboutNoPatient }: CalculatorBasis, currentPatient: WardPatient | null) =>
  !isAboutNoPatient && pid !== currentPatient?.id;

/** Lists what the doctor has written about one value in questions since `time`: 90 in "肌酐 90" (creatinine 90). */
function statementsSince(time: number, key: string, question: CalculatorBasis) {
  const { earlier: earlierQuestions = [], again: isOldQuestion } = question;
  // If the doctor has asked an old question again, its numbers are ignored, because they are out of date.
  const questions = isOldQuestion ? earlierQuestions : [...earlierQuestions, question];
  return questions.flatMap((asked, index) => {
    const wasAskedBefore = asked.id < time;
    const value = wasAskedBefore ? NOT_STATED : statedValue(key, asked, questions.slice(0, index));
    const typedValueThen = asked.params?.[key];
    return value === NOT_STATED ? [] : { value, typedValueThen, isInAnsweredQuestion: asked === question };
  });
}

const EMPTY_FIELD = undefined;

/** A value in the patient record, with the time at which it was typed. */
type RecordedValue = { value: Params[string]; recordedAt: number };

/** Returns a patient's value as it is now. If it is uncertain, the field stays empty: an old value may cost a life. */
function presentValue(
  key: string,
  question: CalculatorBasis,
  { value: recordedValue, recordedAt }: RecordedValue,
  needsEveryValue: boolean,
) {
  const { id: askedAt, params: typedValues } = question;
  const wasRecordedAfterQuestion = recordedAt > askedAt;
  if (wasRecordedAfterQuestion) return recordedValue;

  const typedValue = typedValues?.[key];
  const statements = statementsSince(recordedAt, key, question);
  const lastStatement = statements.at(-1);
  const wasTypedAfterStatement = typedValue !== lastStatement?.typedValueThen;
  if (!lastStatement || wasTypedAfterStatement) return typedValue;

  if (needsEveryValue) return statements.findLast(({ value }) => value !== UNCERTAIN)?.value;
  // If an earlier question gives another value than the typed one, nobody knows which is right. So the calculator's
  // field stays empty until the doctor fills it in.
  const { value, isInAnsweredQuestion } = lastStatement;
  return isInAnsweredQuestion && value !== UNCERTAIN ? value : EMPTY_FIELD;
}

/**
 * Returns the values for the calculators below an answer: those that were sent, stated in questions or typed later.
 * `needsEveryValue`: if the newest number in the questions is uncertain, the one before it is used.
 */
export function valuesAfterTurn(question: CalculatorBasis, patient: WardPatient | null, needsEveryValue = false) {
  const { params: sentValues = {}, tools: readByService } = question;
  const recordedValues = patientParams(patient);
  const recordingTimes = patient ? patientTimes(patient) : {};
  const newestValue = (key: string) => {
    const recorded = { value: recordedValues[key], recordedAt: savedAt(recordingTimes, key) };
    return presentValue(key, question, recorded, needsEveryValue);
  };
  const keys = Object.keys({ ...recordedValues, ...sentValues, ...readByService?.params });
  const presentValues = Object.fromEntries(keys.map(key => [key, newestValue(key)]));
  // The sent kidney function was calculated from the sent age, sex, weight and creatinine.
  const isSentKidneyFunctionValid = CLEARANCE_PARAMS.every(input => presentValues[input] === sentValues[input]);
  const { egfr, crcl } = isSentKidneyFunctionValid ? sentValues : {};
  return withoutUndefined({ ...presentValues, egfr, crcl }) as PatientValues['params'];
}

/** Returns the facts about the person. If the record got a creatinine after the question, the record's facts count. */
function personToday({ id: askedAt, person }: CalculatorBasis, patient: WardPatient | null): Person | undefined {
  const hasNewerCreatinine = patient && savedAt(patientTimes(patient), 'cr') > askedAt;
  return hasNewerCreatinine ? { ...person, rising: undefined, ...patientPerson(patient) } : person;
}

/** `patient` is null for a person without a patient record. `params` is missing if the values are too old. */
type ValidFacts = { patient: WardPatient | null; person?: Person; params?: Params };

/** Returns the facts for a calculator, without old values. A dose table needs even these to check the creatinine. */
function validFacts(
  question: CalculatorBasis,
  currentPatient: WardPatient | null,
  now = Date.now(),
  toolKey = '',
): ValidFacts {
  const patient = isAboutOtherPerson(question, currentPatient) ? null : currentPatient;
  const isAboutNoPatient = question.topic;
  if (isAboutNoPatient && patient) return { patient };
  const isDoseTable = KIDNEY_DOSE_TABLES.includes(toolKey);
  // A dose table marks the row for the record's creatinine, but not if a question gives a newer creatinine. Even an old
  // question may give one, so a dose table gets old values, too.
  const needsCreatinineOfAnyAge = patient && isDoseTable;
  const areValuesTooOld = !isRecentTurn(question, now) && !needsCreatinineOfAnyAge;
  // After two hours, the doctor may have gone on to another person. So without a patient record, no facts are used.
  if (areValuesTooOld) return patient ? { patient, person: question.person } : { patient };
  // In a dose table, the doctor can't fill in a missing value. So the table gets an older number if the newest one is
  // uncertain. If this number differs from the patient record, the table marks no row.
  const needsEveryValue = isDoseTable;
  const params = valuesAfterTurn(question, patient, needsEveryValue);
  return { patient, person: personToday(question, patient), params };
}

export const hasValuesToPrefill = (
  question: CalculatorBasis,
  currentPatient: WardPatient | null,
  now: number,
): boolean => Object.keys(validFacts(question, currentPatient, now).params ?? {}).length > 0;

/** The words of the recent questions and the findings that the service has read in them, such as "on oxygen". */
function findingsInWords(question: CalculatorBasis): string {
  const { id: askedAt, earlier: earlierQuestions = [], tools: readByService } = question;
  const recentQuestions = [...earlierQuestions, question].filter(asked => isRecentTurn(asked, askedAt));
  const findingsReadByService = flagDefinitionsOf(readByService ?? {});
  return [...recentQuestions.map(({ q }) => q), ...findingsReadByService.map(({ label }) => label)].join('，');
}

/** If the level of consciousness is missing, the service assumes that the patient is awake. */
const withGcsAssumedByService = (values: Params): Params => ({ gcs: 15, ...values });

const prefillWith = (
  values: Params | undefined,
  toolKey: string,
  question: CalculatorBasis,
  { patient, person = {} }: ValidFacts,
) => prefillFor(toolKey, values, person, patient, findingsInWords(question));

/** True if the values that the service has used and the present values fill in the calculator in the same way. */
function isServiceUpToDate(toolKey: string, question: CalculatorBasis, facts: ValidFacts): boolean {
  const { id: askedAt, params: sentValues, tools: readByService } = question;
  const { patient, person = {}, params: presentValues } = facts;
  const wasRecordChangedAfterQuestion = patient && lastTypedAt(patient) > askedAt;
  // If a kidney formula would mislead for this person, the calculator gets the reason in place of values.
  const wouldKidneyFormulaMislead = kidneyCaveat(toolKey, person) !== '';
  if (!presentValues || wasRecordChangedAfterQuestion || wouldKidneyFormulaMislead) return false;
  const valuesUsedByService = { ...sentValues, ...readByService?.params };
  const [prefillThen, prefillNow] = [valuesUsedByService, presentValues].map(values =>
    prefillWith(withGcsAssumedByService(values), toolKey, question, facts),
  );
  return prefillThen === prefillNow;
}

/** Returns a calculator's values as JSON. Without values, this is "{}": "" would mean the current patient's values. */
export function prefillFromAnswer(
  toolKey: string,
  question: CalculatorBasis,
  currentPatient: WardPatient | null,
  /** The values from which the service has calculated its result, as JSON. */
  servicePrefill?: string | null,
): string {
  const facts = validFacts(question, currentPatient, Date.now(), toolKey);
  const isServicePrefillValid = servicePrefill && isServiceUpToDate(toolKey, question, facts);
  const prefill = isServicePrefillValid ? servicePrefill : prefillWith(facts.params, toolKey, question, facts) || '{}';
  return isAboutOtherPerson(question, currentPatient) ? markAsOtherPerson(prefill) : prefill;
}

/** Returns the link from a result in an answer to its calculator, which opens with the patient's up-to-date values. */
export function resultLink(
  { key: toolKey, href }: { key: string; href: string },
  question: CalculatorBasis,
  currentPatient: WardPatient | null,
) {
  const servicePrefill = parseSitePath(href)?.query.get('v');
  const upToDatePrefill = prefillFromAnswer(toolKey, question, currentPatient, servicePrefill);
  const [addressWithoutPrefill] = href.split('?');
  return `${addressWithoutPrefill}?v=${encodeUrlPart(upToDatePrefill)}`;
}
