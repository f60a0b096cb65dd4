import type { AgentDef } from '#/agents/registry/types';
import type { Maternity, Person } from '#/bedside/critical/person';
import { present } from '#/bedside/numbers/decimal';
import { hasRisen } from '#/bedside/safety/safetyContext';
import { ageAmongChildren } from '#/workbench/patients/age';
import { maternityOf, personOf } from '#/workbench/patients/patientSafety';
import type { Known } from './known';

/** By the ward's record, else by what was typed at the agent. On another form, weeks are those of a newborn's birth. */
export function maternityIn(
  agent: AgentDef,
  { wardPatient, desk, params }: Pick<Known, 'wardPatient' | 'desk' | 'params'>,
): Maternity | undefined {
  const recorded = wardPatient && maternityOf(wardPatient);
  const state = desk?.values.state;
  if (recorded) return recorded;
  if (state) return state === 'preg' || state === 'post' ? state : undefined;
  return agent.id === 'obgyn' && Number(params.ga) > 0 ? 'preg' : undefined;
}

/** The person by whom limits and scores are chosen for a question. */
export function personIn(agent: AgentDef, known: Known): Person {
  const { wardPatient, desk, params, flags, safety } = known;
  const recorded = wardPatient ? personOf(wardPatient) : {};
  // The card's flag stands for the weeks after a birth too.
  const stated = flags.includes('pregnant') || safety.preg === 'preg' ? 'preg' : safety.preg && 'post';
  // Asked of a newborn, the desk's weeks are those of the birth.
  const born = agent.id === 'peds' && desk ? Number(desk.values.gaW) + Number(desk.values.gaD || 0) / 7 : 0;
  return present<Person>({
    ...recorded,
    birthWeeks: born || recorded.birthWeeks,
    age: params.age === undefined ? (recorded.age ?? ageAmongChildren(agent.id === 'peds')) : Number(params.age),
    renal: safety.renal || undefined,
    rising: hasRisen(params.cr, safety.crBefore) || undefined,
    maternity: maternityIn(agent, known) ?? (stated || undefined),
  });
}
