import { wasTakenBack } from '#/agents/ask/history';
import { namedFigures, namesOtherDose } from '#/agents/ask/question/namedValues';
import { type AgentTurn, isCurrent, subjectOf } from '#/agents/ask/turns';
import { recognisedFlags } from '#/agents/card/recognised';
import { present } from '#/bedside/numbers/decimal';
import { placeOf } from '#/core/site/sitePaths';
import { addressPart } from '#/core/text/wellFormed';
import type { Params } from '#/tools/prefill/fillSlots';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams, patientTimes } from '#/workbench/patients/patientParams';
import { personOf } from '#/workbench/patients/patientSafety';
import { savedAt } from '#/workbench/patients/valueTimes';
import { type AskedPerson, BY_KIDNEYS, ofAnother, prefillFor } from '#/workbench/scores/prefillFor';
import { kidneyCaveat } from '#/workbench/scores/suitability';

const UNSENT: readonly string[] = ['note', 'task', 'reminder'];

const lastTyped = ({ vitalsAt }: WardPatient): number =>
  Math.max(0, ...Object.entries(vitalsAt).map(([key, at = 0]) => (UNSENT.includes(key) ? 0 : at)));

const BY_CREATININE: readonly string[] = ['egfr', 'crcl'];

/** What a calculator needs to know of an answer, or of a bedside card. */
export type Asked = Pick<
  AgentTurn,
  'id' | 'q' | 'pid' | 'topic' | 'params' | 'person' | 'safety' | 'again' | 'tools' | 'otherDose'
> & {
  /** The questions before it about the same person: what they told holds against an older record, too. */
  earlier?: readonly AgentTurn[];
};

export function withEarlier(turn: AgentTurn, turns: readonly AgentTurn[]): Asked {
  const before = turns.filter(({ id }) => id < turn.id);
  const tells = (one: AgentTurn) =>
    subjectOf(one) === subjectOf(turn) && !one.topic && !one.again && !wasTakenBack(one, before, turn);
  return { ...turn, earlier: before.filter(tells) };
}

/** A question about a tool is nobody else's. */
const isAnothers = ({ pid, topic }: Asked, active: WardPatient | null) => !topic && pid !== active?.id;

const sourceOf = (param: string) => (BY_CREATININE.includes(param) ? 'cr' : param);

/** Whether the record has had a value typed since a moment. */
type IsNewer = (param: string, than: number) => boolean;

/**
 * What went along with a question and was read out of it. A calculator must not open with the record's creatinine beside
 * another one that this question or an earlier one has told since, which itself holds for hours, or for good. What only
 * repeats the record stays as it is there.
 */
function toldIn(asked: Asked, isNewer: IsNewer, forGood: boolean): Params {
  const { id, again, earlier = [], params, tools, otherDose } = asked;
  const questions = (again ? earlier : [...earlier, asked]).map(one => ({
    ...one,
    figures: namedFigures(one.q, asked.safety?.weight),
  }));
  const toldLast = ([param, value]: [string, number | string]) => {
    // The service also reads what has no name: "掉到 76 了".
    const last = questions.findLast(
      ({ figures, params, tools }) =>
        param in figures || (tools?.params?.[param] ?? params?.[param]) !== params?.[param],
    );
    // It may have been typed at the agent since, and not into the record.
    const isTypedSince = params?.[sourceOf(param)] !== last?.params?.[sourceOf(param)];
    if (!last || isTypedSince || isNewer(param, last.id)) return [param, value];
    const isSame = last.figures[param]?.every(figure => figure === value);
    const read = last.tools?.params?.[param] ?? (isSame ? value : undefined);
    return [param, read === value || forGood || isCurrent(last, id) ? read : undefined];
  };
  const told: Params = Object.fromEntries(Object.entries({ ...params, ...tools?.params }).map(toldLast));
  // "60 岁男" speaks against no clearance that was worked out of the same.
  const isRepeated = !otherDose && ['age', 'weight', 'cr'].every(param => told[param] === params?.[param]);
  return present<Params>({ ...told, crcl: told.crcl ?? (isRepeated ? params?.crcl : undefined) });
}

type Holding = { patient: WardPatient | null; person?: AskedPerson; params?: Params };

/** What still holds of the person asked about; of the current patient the record's values count that were typed since. */
function holding(asked: Asked, active: WardPatient | null, now = Date.now(), toolKey = ''): Holding {
  const { id, topic, person, earlier = [] } = asked;
  const patient = isAnothers(asked, active) ? null : active;
  if (topic && patient) return { patient };
  // An old answer's creatinine still tells that the record's, by which the table is read, is an older one.
  const isTable = BY_KIDNEYS.includes(toolKey);
  const holds = isCurrent(asked, now) || (patient && isTable);
  // Hours later the next one off the ward may be another, of whom not even the kidneys are known.
  if (!holds) return { patient, person: patient ? person : undefined };

  const times = patient ? patientTimes(patient) : {};
  const isNewer: IsNewer = (param, than) => savedAt(times, sourceOf(param)) > than;
  const told = toldIn(asked, isNewer, isTable);
  if (!patient) return { patient, person, params: told };

  const record: Params = patientParams(patient);
  const newest = Object.keys({ ...told, ...record }).map(param => [param, (isNewer(param, id) ? record : told)[param]]);
  // What a question named otherwise before the record's creatinine was typed is over.
  const since = [...earlier, asked].filter(one => !isNewer('cr', one.id)).map(({ q }) => q);
  const otherDose = asked.otherDose && namesOtherDose(namedFigures(since.join('\n')), asked.safety);
  return {
    patient,
    person: { ...person, ...(isNewer('cr', id) && { rising: undefined, ...personOf(patient) }), otherDose },
    params: present<Params>(Object.fromEntries(newest)),
  };
}

export const bringsValues = (asked: Asked, active: WardPatient | null, now: number): boolean =>
  Object.keys(holding(asked, active, now).params ?? {}).length > 0;

/**
 * The values with which a calculator opens from an answer, and whether they are somebody else's. If need be there are
 * none in it: without the text itself the form would fill from the current patient's record.
 */
export function valuesFor(toolKey: string, asked: Asked, active: WardPatient | null, computedFrom?: string | null) {
  const { patient, person = {}, params } = holding(asked, active, Date.now(), toolKey);
  const isNewest = !patient || lastTyped(patient) <= asked.id;
  const holds = computedFrom && params && isNewest && !kidneyCaveat(toolKey, person);
  const questions = [...(asked.earlier ?? []), asked].filter(one => isCurrent(one, asked.id));
  const flags = recognisedFlags(asked.tools ?? {});
  const words = [...questions.map(({ q }) => q), ...flags.map(({ label }) => label)].join('，');
  const values = holds ? computedFrom : prefillFor(toolKey, params, person, patient, words) || '{}';
  return isAnothers(asked, active) ? ofAnother(values) : values;
}

/** Where a result of the answer leads: to its calculator, with the values that it was computed from as far as they hold. */
export function resultLink({ key, href }: { key: string; href: string }, asked: Asked, active: WardPatient | null) {
  const v = valuesFor(key, asked, active, placeOf(href)?.query.get('v'));
  return `${href.split('?')[0]}?v=${addressPart(v)}`;
}
