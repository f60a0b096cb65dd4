import { wasReplacedByCorrection } from '#/agents/ask/history';
import { type AgentTurn, isRecentTurn, subjectKeyOf } from '#/agents/ask/turns';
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

/** A question with its answer, or a bedside card: it decides with which values a calculator opens. */
export type CalculatorBasis = Pick<
  AgentTurn,
  'id' | 'q' | 'pid' | 'topic' | 'params' | 'person' | 'safety' | 'again' | 'tools'
> & {
  /** The earlier questions about the same person, without those that the doctor stopped and then corrected. */
  earlier?: readonly AgentTurn[];
};

export function withEarlierQuestions(turn: AgentTurn, turns: readonly AgentTurn[]): CalculatorBasis {
  const before = turns.filter(({ id }) => id < turn.id);
  const isAboutSamePerson = (other: AgentTurn) => !other.topic && subjectKeyOf(other) === subjectKeyOf(turn);
  const hasOutdatedValues = (other: AgentTurn) => other.again || wasReplacedByCorrection(other, before, turn);
  return { ...turn, earlier: before.filter(other => isAboutSamePerson(other) && !hasOutdatedValues(other)) };
}

/** True for a question about another person than the current patient, but not for a question about no patient. */
const isAboutOtherPerson = ({ pid, topic }: CalculatorBasis, current: WardPatient | null) =>
  !topic && pid !== current?.id;

const EMPTY_FIELD = undefined;

/**
 * Returns the values with which the calculators below an answer open: those that were sent with the question, those
 * that the question states, and those that were typed later.
 *
 * If an earlier question has stated another value, the field stays empty until the value is typed again. An empty field
 * costs a moment, but an old value that looks right may cost a life.
 */
export function valuesAfterTurn(asked: CalculatorBasis, patient: WardPatient | null, isDoseTable = false) {
  const { id: askedAt, params: sentParams = {}, tools, again: isOldQuestion, earlier = [] } = asked;
  const questions = isOldQuestion ? earlier : [...earlier, asked];
  const recordedParams = patientParams(patient);
  const recordTimes = patient ? patientTimes(patient) : {};

  function currentValue(param: string) {
    const recordedAt = savedAt(recordTimes, param);
    const wasRecordedSince = recordedAt > askedAt;
    if (wasRecordedSince) return recordedParams[param];

    const statedValues = questions.map((question, index) =>
      question.id < recordedAt ? NOT_STATED : statedValue(param, question, questions.slice(0, index)),
    );
    const lastStatingQuestion = questions[statedValues.findLastIndex(value => value !== NOT_STATED)];
    if (!lastStatingQuestion) return sentParams[param];
    const wasTypedSinceStated = sentParams[param] !== lastStatingQuestion.params?.[param];
    if (wasTypedSinceStated) return sentParams[param];

    // A dose table marks the row for the recorded creatinine, but no row if a question has stated another creatinine.
    if (isDoseTable) return statedValues.findLast(value => value !== NOT_STATED && value !== UNCERTAIN);
    const valueInAskedQuestion = lastStatingQuestion === asked ? statedValues.at(-1) : UNCERTAIN;
    return valueInAskedQuestion === UNCERTAIN ? EMPTY_FIELD : valueInAskedQuestion;
  }

  const allParams = Object.keys({ ...recordedParams, ...sentParams, ...tools?.params });
  const values = Object.fromEntries(allParams.map(param => [param, currentValue(param)]));
  const isSentClearanceValid = CLEARANCE_PARAMS.every(param => values[param] === sentParams[param]);
  const { egfr, crcl } = isSentClearanceValid ? sentParams : {};
  return withoutUndefined({ ...values, egfr, crcl }) as PatientValues['params'];
}

/** `patient` is null for an off-ward person. `params` is missing if the values are too old. */
type ValidFacts = { patient: WardPatient | null; person?: Person; params?: Params };

/** Returns the values that are still valid for the person whom a question was about. */
function validFacts(asked: CalculatorBasis, current: WardPatient | null, now = Date.now(), toolKey = ''): ValidFacts {
  const { id: askedAt, topic: isAboutNoPatient, person } = asked;
  const patient = isAboutOtherPerson(asked, current) ? null : current;
  if (isAboutNoPatient && patient) return { patient };
  // A dose table needs a question's values even after two hours: they may have a newer creatinine than the record.
  const isDoseTable = KIDNEY_DOSE_TABLES.includes(toolKey);
  const areValuesValid = isRecentTurn(asked, now) || (patient && isDoseTable);
  // After two hours, the doctor may have asked about another person who has no patient record.
  if (!areValuesValid) return { patient, person: patient ? person : undefined };
  const hasNewCreatinine = patient && savedAt(patientTimes(patient), 'cr') > askedAt;
  const personNow = hasNewCreatinine ? { ...person, rising: undefined, ...patientPerson(patient) } : person;
  return { patient, person: personNow, params: valuesAfterTurn(asked, patient, isDoseTable) };
}

export const hasValuesToPrefill = (asked: CalculatorBasis, current: WardPatient | null, now: number): boolean =>
  Object.keys(validFacts(asked, current, now).params ?? {}).length > 0;

const GCS_ASSUMED_BY_SERVICE = { gcs: 15 };

/**
 * Returns the values with which a calculator opens from an answer, as JSON. They get a mark if they aren't the current
 * patient's. Without values, returns "{}", because an empty text would fill in the current patient's record.
 */
export function prefillFromAnswer(
  toolKey: string,
  asked: CalculatorBasis,
  current: WardPatient | null,
  /** The values from which the service has calculated its result, as JSON. */
  servicePrefill?: string | null,
) {
  const { patient, person = {}, params } = validFacts(asked, current, Date.now(), toolKey);
  const recentQuestions = [...(asked.earlier ?? []), asked].filter(question => isRecentTurn(question, asked.id));
  const flags = flagDefinitionsOf(asked.tools ?? {});
  const statedFindings = [...recentQuestions.map(({ q }) => q), ...flags.map(({ label }) => label)].join('，');
  const prefillWith = (values?: Params) => prefillFor(toolKey, values, person, patient, statedFindings);

  // The service may have used outdated values. Its prefill is used only if valid values would fill in the same.
  const valuesUsedByService = { ...GCS_ASSUMED_BY_SERVICE, ...asked.params, ...asked.tools?.params };
  const validValues = { ...GCS_ASSUMED_BY_SERVICE, ...params };
  const hasServiceUsedValidValues = () => prefillWith(valuesUsedByService) === prefillWith(validValues);
  const isRecordUnchanged = !patient || lastTypedAt(patient) <= asked.id;
  const isServicePrefillValid =
    servicePrefill && params && isRecordUnchanged && !kidneyCaveat(toolKey, person) && hasServiceUsedValidValues();
  const prefill = isServicePrefillValid ? servicePrefill : prefillWith(params) || '{}';
  return isAboutOtherPerson(asked, current) ? markAsOtherPerson(prefill) : prefill;
}

/** Returns the address that opens the calculator of one of the answer's results, filled in with valid values. */
export function resultLink(
  { key, href }: { key: string; href: string },
  asked: CalculatorBasis,
  current: WardPatient | null,
) {
  const servicePrefill = parseSitePath(href)?.query.get('v');
  const prefill = prefillFromAnswer(key, asked, current, servicePrefill);
  return `${href.split('?')[0]}?v=${encodeUrlPart(prefill)}`;
}
