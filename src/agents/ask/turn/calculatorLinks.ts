import { namedFigures, withoutNamed } from '#/agents/ask/question/namedValues';
import { type AgentTurn, isCurrent } from '#/agents/ask/turns';
import type { Person } from '#/bedside/critical/person';
import { present } from '#/bedside/numbers/decimal';
import { addressPart } from '#/core/text/wellFormed';
import type { Params } from '#/tools/prefill/fillSlots';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams, patientTimes } from '#/workbench/patients/patientParams';
import { personOf } from '#/workbench/patients/patientSafety';
import { savedAt } from '#/workbench/patients/valueTimes';
import { doseNumbers } from '#/workbench/scores/doseNumbers';
import { prefillFor } from '#/workbench/scores/prefillFor';
import { kidneyCaveat } from '#/workbench/scores/suitability';

const UNSENT: readonly string[] = ['note', 'task', 'reminder'];

const lastTyped = ({ vitalsAt }: WardPatient): number =>
  Math.max(0, ...Object.entries(vitalsAt).map(([key, at = 0]) => (UNSENT.includes(key) ? 0 : at)));

const BY_CREATININE: readonly string[] = ['egfr', 'crcl'];

/**
 * What of an answer still holds for whom its calculators open. They fill themselves for the ward's current patient, of
 * whom each value counts as the record has it if it was typed there since.
 */
function holding(turn: AgentTurn, active: WardPatient | null, now = Date.now()): { person?: Person; params?: Params } {
  const { id, pid, tools, person, again } = turn;
  // A calculator must not open with the record's creatinine beside another one of the question.
  const named = again ? {} : namedFigures(turn.q, turn.safety?.weight);
  const asked: Params = { ...withoutNamed(turn.params ?? {}, named), ...tools?.params };
  if (pid !== active?.id) return {};
  // Hours later the next one off the ward may be another, of whom not even the kidneys are known.
  if (!isCurrent(turn, now)) return active ? { person } : {};
  if (!active) return { person, params: asked };

  const times = patientTimes(active);
  const isNewer = (param: string) => savedAt(times, BY_CREATININE.includes(param) ? 'cr' : param) > id;
  const record: Params = { ...patientParams(active), egfr: doseNumbers(active).eGFR || undefined };
  const newest = Object.keys({ ...asked, ...record }).map(param => [param, (isNewer(param) ? record : asked)[param]]);
  return {
    person: isNewer('cr') ? { ...person, rising: undefined, ...personOf(active) } : person,
    params: present<Params>(Object.fromEntries(newest)),
  };
}

export const bringsValues = (turn: AgentTurn, active: WardPatient | null, now: number): boolean =>
  Object.keys(holding(turn, active, now).params ?? {}).length > 0;

/** The values with which a calculator opens that the answer names. */
export function valuesFor(toolKey: string, turn: AgentTurn, active: WardPatient | null): string {
  const { params, person } = holding(turn, active);
  return prefillFor(toolKey, params, person, active, turn.q);
}

/** Where a result of the answer leads: to its calculator, with the values that it was computed from as far as they hold. */
export function resultLink({ key, href }: { key: string; href: string }, turn: AgentTurn, active: WardPatient | null) {
  const { params, person = {} } = holding(turn, active);
  const [calculator, computedFrom] = href.split('?');
  const isNewest = !active || lastTyped(active) <= turn.id;
  if (computedFrom && params && isNewest && !kidneyCaveat(key, person)) return href;
  const v = valuesFor(key, turn, active);
  return v ? `${calculator}?v=${addressPart(v)}` : calculator!;
}
