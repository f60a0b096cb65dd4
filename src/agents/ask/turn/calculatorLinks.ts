import { wasWithdrawn } from '#/agents/ask/history';
import { type AgentTurn, isRecentTurn, subjectKeyOf } from '#/agents/ask/turns';
import { flagDefinitionsOf } from '#/agents/card/recognised';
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
import { statedValue } from './statedValue';

const UNSENT: readonly string[] = ['note', 'task', 'reminder'];

const lastTyped = ({ vitalsAt }: WardPatient): number =>
  Math.max(0, ...Object.entries(vitalsAt).map(([key, at = 0]) => (UNSENT.includes(key) ? 0 : at)));

/** What a calculator needs to know of an answer, or of a bedside card. */
export type CalculatorBasis = Pick<
  AgentTurn,
  'id' | 'q' | 'pid' | 'topic' | 'params' | 'person' | 'safety' | 'again' | 'tools'
> & {
  /** The questions before it about the same person, without those that were stopped for a mistake. */
  earlier?: readonly AgentTurn[];
};

export function withEarlierQuestions(turn: AgentTurn, turns: readonly AgentTurn[]): CalculatorBasis {
  const before = turns.filter(one => one.id < turn.id);
  const isEarlier = (one: AgentTurn) =>
    subjectKeyOf(one) === subjectKeyOf(turn) && !one.topic && !one.again && !wasWithdrawn(one, before, turn);
  return { ...turn, earlier: before.filter(isEarlier) };
}

/** A question about a tool is nobody else's. */
const isAnothers = ({ pid, topic }: CalculatorBasis, current: WardPatient | null) => !topic && pid !== current?.id;

/**
 * The values that hold below an answer: those that went along with its question or were typed since, and what it told. Of
 * what an earlier question spoke of, none holds until it is typed again: an empty field costs a moment, an older value that
 * looks right may cost a life.
 */
export function valuesAfterTurn(asked: CalculatorBasis, patient: WardPatient | null, isTable = false) {
  const { id, params = {}, tools, again, earlier = [] } = asked;
  const questions = again ? earlier : [...earlier, asked];
  const record = patientParams(patient);
  const times = patient ? patientTimes(patient) : {};

  function newestOf(param: string) {
    const typedAt = savedAt(times, param);
    if (typedAt > id) return record[param];
    const told = questions.map((one, index) =>
      one.id < typedAt ? undefined : statedValue(param, one, questions.slice(0, index)),
    );
    const last = questions[told.findLastIndex(value => value !== undefined)];
    // At the desk it may have been typed since, too.
    if (!last || params[param] !== last.params?.[param]) return params[param];
    // A table has no field that could stay empty: for days, a creatinine that has risen keeps it from marking a row.
    if (isTable) return told.findLast(value => value != null);
    return last === asked ? (told.at(-1) ?? undefined) : undefined;
  }

  const all = Object.keys({ ...record, ...params, ...tools?.params });
  const values = Object.fromEntries(all.map(param => [param, newestOf(param)]));
  const { egfr, crcl } = CLEARANCE_PARAMS.every(param => values[param] === params[param]) ? params : {};
  return withoutUndefined({ ...values, egfr, crcl }) as PatientValues['params'];
}

type Holding = { patient: WardPatient | null; person?: Person; params?: Params };

/** What still holds of the person asked about. */
function holding(asked: CalculatorBasis, current: WardPatient | null, now = Date.now(), toolKey = ''): Holding {
  const { id, topic, person } = asked;
  const patient = isAnothers(asked, current) ? null : current;
  if (topic && patient) return { patient };
  // An old answer's creatinine still tells that the record's, by which the table is read, is an older one.
  const isTable = KIDNEY_DOSE_TABLES.includes(toolKey);
  const holds = isRecentTurn(asked, now) || (patient && isTable);
  // Hours later the next one off the ward may be another, of whom not even the kidneys are known.
  if (!holds) return { patient, person: patient ? person : undefined };
  const isNewer = patient && savedAt(patientTimes(patient), 'cr') > id;
  return {
    patient,
    person: isNewer ? { ...person, rising: undefined, ...patientPerson(patient) } : person,
    params: valuesAfterTurn(asked, patient, isTable),
  };
}

export const hasValuesToPrefill = (asked: CalculatorBasis, current: WardPatient | null, now: number): boolean =>
  Object.keys(holding(asked, current, now).params ?? {}).length > 0;

/**
 * The values with which a calculator opens from an answer, and whether they are somebody else's. If need be there are
 * none in it: without the text itself the form would fill from the current patient's record.
 */
export function prefillFromAnswer(
  toolKey: string,
  asked: CalculatorBasis,
  current: WardPatient | null,
  computedFrom?: string | null,
) {
  const { patient, person = {}, params } = holding(asked, current, Date.now(), toolKey);
  const questions = [...(asked.earlier ?? []), asked].filter(one => isRecentTurn(one, asked.id));
  const flags = flagDefinitionsOf(asked.tools ?? {});
  const words = [...questions.map(({ q }) => q), ...flags.map(({ label }) => label)].join('，');
  const filledFrom = (known?: Params) => prefillFor(toolKey, known, person, patient, words);
  const isNewest = !patient || lastTyped(patient) <= asked.id;
  // The service may have computed with values that don't hold. That matters only where they would fill this calculator
  // otherwise. A GCS that nobody has measured it takes for 15.
  const [byService, now] = [{ ...asked.params, ...asked.tools?.params }, params].map(known =>
    filledFrom({ gcs: 15, ...known }),
  );
  const holds = computedFrom && params && isNewest && !kidneyCaveat(toolKey, person) && byService === now;
  const values = holds ? computedFrom : filledFrom(params) || '{}';
  return isAnothers(asked, current) ? markAsOtherPerson(values) : values;
}

/** Where a result of the answer leads: to its calculator, with the values that it was computed from as far as they hold. */
export function resultLink(
  { key, href }: { key: string; href: string },
  asked: CalculatorBasis,
  current: WardPatient | null,
) {
  const v = prefillFromAnswer(key, asked, current, parseSitePath(href)?.query.get('v'));
  return `${href.split('?')[0]}?v=${encodeUrlPart(v)}`;
}
