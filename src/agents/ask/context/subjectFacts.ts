import {
  type AgeRange,
  CHILD_BELOW_KG,
  CHILDBEARING_AGES,
  contradicts,
  type Description,
} from '#/agents/ask/question/description';
import type { AgentTurn } from '#/agents/ask/turns';
import type { DeskState } from '#/agents/desk/deskModel';
import { CHILD_BELOW_YEARS, type Maternity, type Person } from '#/bedside/critical/person';
import { withoutUndefined } from '#/bedside/numbers/decimal';
import { hasCreatinineRisen } from '#/bedside/safety/safetyContext';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import type { PatientValues } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import type { Times } from '#/core/values/times';
import { ageForLimits, assumedChildAge } from '#/workbench/patients/age';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientMaternity, patientPerson } from '#/workbench/patients/patientSafety';
import { specToday } from '#/workbench/patients/specToday';

type Params = PatientValues['params'];

/** What is known of the person whom a question is about. */
export type SubjectFacts = {
  /** Record and desk without the values that stand elsewhere with a newer one, so that no text names two pressures. */
  wardPatient: WardPatient | null;
  desk: DeskState | null;
  flags: readonly string[];
  /** Each from where it was typed last, weight and creatinine too. */
  newestParams: Params;
  /** The same without what is too old to calculate with. */
  params: Params;
  at: Times;
  safety: SafetyRecord;
  /** The age by which limits are chosen, where only a question says that it is a child. */
  statedAge?: number;
  /** So is a birth that only a question tells. */
  statedMaternity?: Maternity;
  /** The age or sex that was typed is not the record's, so that desk and card stay behind. */
  contradictsRecord: boolean;
  withCard: boolean;
};

/** By the ward's record, else by what was typed at the agent. On another form, weeks are those of a newborn's birth. */
export function subjectMaternity(
  agent: AgentDef,
  { wardPatient, desk, params }: Pick<SubjectFacts, 'wardPatient' | 'desk' | 'params'>,
): Maternity | undefined {
  const recorded = wardPatient && patientMaternity(wardPatient);
  const state = desk?.values.state;
  if (recorded) return recorded;
  if (state) return state === 'preg' || state === 'post' ? state : undefined;
  return agent.id === 'obgyn' && Number(params.ga) > 0 ? 'preg' : undefined;
}

/** A typed age stands for the year until the next birthday; that of a baby says more. */
const yearOf = (age: number): AgeRange => [age, Number.isInteger(age) && age > 0 ? age + 0.99 : age];

export const describeAgeAndSex = ({ age, sex }: Params): Description => ({
  age: age === undefined ? [] : [yearOf(Number(age))],
  sex: sex === 'F' || sex === 'M' ? [sex] : [],
});

/** What values tell of whose they are. */
export const describeParams = (params: Params): Description => ({
  ...describeAgeAndSex(params),
  weight: params.weight === undefined ? [] : [Number(params.weight)],
});

/** Of whom the values are that went along with a question. */
export const describeTurnSubject = ({ params = {}, weeks }: Pick<AgentTurn, 'params' | 'weeks'>): Description => ({
  ...describeParams(params),
  weeks: weeks === undefined ? [] : [weeks],
});

/** Whether what is typed now is another person's than what went along before. A birth in between makes nobody another. */
export const isOtherPerson = ({ age, sex, weeks }: Description, before: Description): boolean =>
  contradicts({ age, sex, weeks: weeks?.filter(count => count > 0) }, before);

const SOME_CHILD: AgeRange = [0, CHILD_BELOW_YEARS];
const GROWN_UP: AgeRange = [CHILD_BELOW_YEARS, 120];

/** All that is known of a person by which a question may turn out to be about another. */
export function describeSubject(agent: AgentDef, facts: SubjectFacts): Description {
  const { wardPatient, desk, params } = facts;
  const { age, sex, weight } = describeParams(params);
  const maternity = subjectMaternity(agent, facts);
  const kg = Number(params.weight);
  const weeks = Number.parseFloat(String(wardPatient ? specToday(wardPatient).ga : (params.ga ?? desk?.values.gaW)));
  const someAge =
    (wardPatient && ageForLimits(wardPatient) !== undefined && SOME_CHILD) ||
    (maternity && CHILDBEARING_AGES) ||
    ((wardPatient || kg >= CHILD_BELOW_KG) && !(kg < CHILD_BELOW_KG) && GROWN_UP);
  return {
    age: age?.length ? age : someAge ? [someAge] : [],
    sex: maternity ? ['F'] : sex,
    weight,
    weeks: maternity === 'post' ? [0] : maternity && weeks > 0 ? [weeks] : [],
    identity: wardPatient ? [wardPatient.id] : [],
  };
}

/** The person by whom limits and scores are chosen for a question. */
export function subjectPerson(agent: AgentDef, facts: SubjectFacts): Person {
  const { wardPatient, desk, params, flags, safety } = facts;
  const recorded = wardPatient ? patientPerson(wardPatient) : {};
  // The card's flag stands for the weeks after a birth too.
  const stated = flags.includes('pregnant') || safety.preg === 'preg' ? 'preg' : safety.preg && 'post';
  // Asked of a newborn, the desk's weeks are those of the birth.
  const born = agent.id === 'peds' && desk ? Number(desk.values.gaW) + Number(desk.values.gaD || 0) / 7 : 0;
  const age =
    params.age === undefined
      ? (recorded.age ?? facts.statedAge ?? assumedChildAge(agent.id === 'peds'))
      : Number(params.age);
  // "产后 3 天" may also be said of a newborn.
  const said = Number(age) < CHILDBEARING_AGES[0] ? undefined : facts.statedMaternity;
  return withoutUndefined<Person>({
    ...recorded,
    birthWeeks: born || recorded.birthWeeks,
    age,
    renal: safety.renal || undefined,
    rising: hasCreatinineRisen(params.cr, safety.crBefore) || undefined,
    maternity: subjectMaternity(agent, facts) ?? (stated || said),
  });
}
