import {
  CHILDBEARING,
  contradicts,
  type Description,
  MOST_CHILDREN_KG,
  type Span,
} from '#/agents/ask/question/description';
import type { AgentTurn } from '#/agents/ask/turns';
import type { DeskState } from '#/agents/desk/deskModel';
import { CHILD_BELOW_YEARS, type Maternity, type Person } from '#/bedside/critical/person';
import { present } from '#/bedside/numbers/decimal';
import { hasRisen } from '#/bedside/safety/safetyContext';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import type { PatientBlock } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import type { Times } from '#/core/values/times';
import { ageAmongChildren, ageForLimits } from '#/workbench/patients/age';
import type { WardPatient } from '#/workbench/patients/patient';
import { maternityOf, personOf } from '#/workbench/patients/patientSafety';
import { specToday } from '#/workbench/patients/specToday';

type Params = PatientBlock['params'];

/** What is known of the person whom a question is about. */
export type Known = {
  /** Record and desk without the values that stand elsewhere with a newer one, so that no text names two pressures. */
  wardPatient: WardPatient | null;
  desk: DeskState | null;
  flags: readonly string[];
  /** Each from where it was typed last, weight and creatinine too. */
  newest: Params;
  /** The same without what is too old to calculate with. */
  params: Params;
  at: Times;
  safety: SafetyRecord;
  /** The age by which limits are chosen, where only a question says that it is a child. */
  saidAge?: number;
  /** So is a birth that only a question tells. */
  saidMaternity?: Maternity;
  /** The age or sex that was typed is not the record's, so that desk and card stay behind. */
  otherPerson: boolean;
  withCard: boolean;
};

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

/** A typed age stands for the year until the next birthday; that of a baby says more. */
const yearOf = (age: number): Span => [age, Number.isInteger(age) && age > 0 ? age + 0.99 : age];

export const ageAndSexIn = ({ age, sex }: Params): Description => ({
  age: age === undefined ? [] : [yearOf(Number(age))],
  sex: sex === 'F' || sex === 'M' ? [sex] : [],
});

/** What values tell of whose they are. */
export const describedBy = (params: Params): Description => ({
  ...ageAndSexIn(params),
  weight: params.weight === undefined ? [] : [Number(params.weight)],
});

/** Of whom the values are that went along with a question. */
export const wentAlong = ({ params = {}, weeks }: Pick<AgentTurn, 'params' | 'weeks'>): Description => ({
  ...describedBy(params),
  weeks: weeks === undefined ? [] : [weeks],
});

/** Whether what is typed now is another person's than what went along before. A birth in between makes nobody another. */
export const isAnothers = ({ age, sex, weeks }: Description, before: Description): boolean =>
  contradicts({ age, sex, weeks: weeks?.filter(count => count > 0) }, before);

const SOME_CHILD: Span = [0, CHILD_BELOW_YEARS];
const GROWN_UP: Span = [CHILD_BELOW_YEARS, 120];

/** All that is known of a person by which a question may turn out to be about another. */
export function descriptionIn(agent: AgentDef, known: Known): Description {
  const { wardPatient, desk, params } = known;
  const { age, sex, weight } = describedBy(params);
  const maternity = maternityIn(agent, known);
  const kg = Number(params.weight);
  const weeks = Number.parseFloat(String(wardPatient ? specToday(wardPatient).ga : (params.ga ?? desk?.values.gaW)));
  const someAge =
    (wardPatient && ageForLimits(wardPatient) !== undefined && SOME_CHILD) ||
    (maternity && CHILDBEARING) ||
    ((wardPatient || kg >= MOST_CHILDREN_KG) && !(kg < MOST_CHILDREN_KG) && GROWN_UP);
  return {
    age: age?.length ? age : someAge ? [someAge] : [],
    sex: maternity ? ['F'] : sex,
    weight,
    weeks: maternity === 'post' ? [0] : maternity && weeks > 0 ? [weeks] : [],
    called: wardPatient ? [wardPatient.id] : [],
  };
}

/** The person by whom limits and scores are chosen for a question. */
export function personIn(agent: AgentDef, known: Known): Person {
  const { wardPatient, desk, params, flags, safety } = known;
  const recorded = wardPatient ? personOf(wardPatient) : {};
  // The card's flag stands for the weeks after a birth too.
  const stated = flags.includes('pregnant') || safety.preg === 'preg' ? 'preg' : safety.preg && 'post';
  // Asked of a newborn, the desk's weeks are those of the birth.
  const born = agent.id === 'peds' && desk ? Number(desk.values.gaW) + Number(desk.values.gaD || 0) / 7 : 0;
  const age =
    params.age === undefined
      ? (recorded.age ?? known.saidAge ?? ageAmongChildren(agent.id === 'peds'))
      : Number(params.age);
  // "产后 3 天" may also be said of a newborn.
  const said = Number(age) < CHILDBEARING[0] ? undefined : known.saidMaternity;
  return present<Person>({
    ...recorded,
    birthWeeks: born || recorded.birthWeeks,
    age,
    renal: safety.renal || undefined,
    rising: hasRisen(params.cr, safety.crBefore) || undefined,
    maternity: maternityIn(agent, known) ?? (stated || said),
  });
}
