import type { About, Asking } from '#/agents/ask/useAsking';
import type { AgentDef } from '#/agents/registry/types';
import { workbench } from '#/workbench/document/workbench';
import { activePatient } from '#/workbench/document/workbenchDoc';
import { isWorkflow } from './askContext';
import { callsNeighbour, isCalled } from './bedOrName';
import { knownOf } from './known';
import { namesAnother } from './namedPatient';
import { currentSituation, type Situation } from './situation';

/** Nearly every ready-made question with a figure in it brings a patient of its own. */
const hasOwnCase = (starter: string) => /\d/.test(starter);

type Chosen = Pick<Asking, 'ticks' | 'ticked' | 'insisted'>;

/**
 * What goes along with a question now that it can be read, and whom it turns out to be about where that isn't what the
 * doctor had chosen: it may bring a patient of its own, or name the ticked one again after another's case.
 */
export function situationFor(
  agent: AgentDef,
  question: string,
  { ticks, ticked, insisted }: Chosen,
  origin: 'typed' | 'readyMade' | 'elsewhere',
): { situation: Situation; about?: About } {
  const doc = workbench.document.get();
  const active = activePatient(doc);
  const back = Boolean(ticks.apart && ticked && origin === 'typed' && active && isCalled(active, question));
  const situation = currentSituation(agent, back ? { ...ticks, withPatient: true, apart: undefined } : ticks);
  const alone = { situation: { ...situation, apart: Date.now() }, about: 'alone' } as const;
  if (origin === 'readyMade' && hasOwnCase(question)) return alone;
  const chosen = { situation, about: back ? 'ticked' : undefined } as const;
  if (situation.apart || isWorkflow(question)) return chosen;
  // Even a doctor who insists on the ticked patient's values doesn't mean them for the one in the next bed.
  if (callsNeighbour(question, situation.wardPatient, doc.patients)) return alone;
  if (!insisted && namesAnother(question, knownOf(agent, situation))) return alone;
  return chosen;
}
