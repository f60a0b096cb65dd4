import { type AgentTurn, isCurrent } from '#/agents/ask/turns';
import { addressPart } from '#/core/text/wellFormed';
import type { WardPatient } from '#/workbench/patients/patient';
import { prefillFor } from '#/workbench/scores/prefillFor';
import { kidneyCaveat } from '#/workbench/scores/suitability';

const UNSENT: readonly string[] = ['note', 'task', 'reminder'];

const lastTyped = ({ vitalsAt }: WardPatient): number =>
  Math.max(0, ...Object.entries(vitalsAt).map(([key, at = 0]) => (UNSENT.includes(key) ? 0 : at)));

/**
 * What of an answer still holds for whom its calculators open: for the ward's current patient, for whom they fill
 * themselves, only while nothing was typed in the record since.
 */
function holding(turn: AgentTurn, active: WardPatient | null) {
  const { id, pid, params, tools, person } = turn;
  const isTheirs = pid ? active?.id === pid && lastTyped(active) <= id : !active;
  return {
    person: isTheirs ? person : undefined,
    params: isTheirs && (!pid || isCurrent(turn, Date.now())) ? { ...params, ...tools?.params } : undefined,
  };
}

export const bringsValues = (turn: AgentTurn, active: WardPatient | null): boolean =>
  Object.keys(holding(turn, active).params ?? {}).length > 0;

/** The values with which a calculator opens that the answer names. */
export function valuesFor(toolKey: string, turn: AgentTurn, active: WardPatient | null): string {
  const { params, person } = holding(turn, active);
  return prefillFor(toolKey, params, person);
}

/** Where a result of the answer leads: to its calculator, with the values that it was computed from if they still hold. */
export function resultLink({ key, href }: { key: string; href: string }, turn: AgentTurn, active: WardPatient | null) {
  const { params, person = {} } = holding(turn, active);
  const calculator = href.replace(/\?.*/, '');
  if (kidneyCaveat(key, person)) return `${calculator}?v=${addressPart(prefillFor(key, params, person))}`;
  return params ? href : calculator;
}
