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

/** The values of the person whom a question is about. If a value was typed in several places, the newest one counts. */
export type SubjectFacts = {
  /** The patient record, without the values that are older than those typed on the agent's screen. */
  wardPatient: WardPatient | null;
  desk: DeskState | null;
  flags: readonly string[];
  /** The newest value of each kind, such as the newest creatinine, no matter where it was typed. */
  newestParams: Params;
  /** `newestParams` without values that are too old for calculations. */
  params: Params;
  typingTimes: Times;
  /** Weight and creatinine are empty here, because `params` has them. */
  safety: SafetyRecord;
  /** A child's age in years that the questions state. It is used only if no age was typed into a field. */
  statedAge?: number;
  /** A pregnancy or a birth that the questions mention. */
  statedMaternity?: Maternity;
  /** True if the age or sex in the typed fields differs from the patient record. Then only the record is sent. */
  contradictsRecord: boolean;
  withCard: boolean;
};

/**
 * Returns `preg` for a pregnancy and `post` for the weeks after a birth. A number of weeks alone means a pregnancy only
 * at the obstetrics agent: at other agents, it says in which week of the pregnancy a newborn was born.
 */
export function subjectMaternity(
  agent: AgentDef,
  { wardPatient, desk, params }: Pick<SubjectFacts, 'wardPatient' | 'desk' | 'params'>,
): Maternity | undefined {
  const recorded = wardPatient && patientMaternity(wardPatient);
  const deskState = desk?.values.state;
  if (recorded) return recorded;
  if (deskState) return deskState === 'preg' || deskState === 'post' ? deskState : undefined;
  return agent.id === 'obgyn' && Number(params.ga) > 0 ? 'preg' : undefined;
}

/** A typed age of 3 years means any age before the fourth birthday. A baby's age, such as 0.5 years, is exact. */
const rangeOfTypedAge = (years: number): AgeRange => [
  years,
  Number.isInteger(years) && years > 0 ? years + 0.99 : years,
];

export const describeAgeAndSex = ({ age, sex }: Params): Description => ({
  age: age === undefined ? [] : [rangeOfTypedAge(Number(age))],
  sex: sex === 'F' || sex === 'M' ? [sex] : [],
});

export const describeParams = (params: Params): Description => ({
  ...describeAgeAndSex(params),
  weight: params.weight === undefined ? [] : [Number(params.weight)],
});

/** Describes the person of an earlier question by the values that were sent with that question. */
export const describeTurnSubject = ({ params = {}, weeks }: Pick<AgentTurn, 'params' | 'weeks'>): Description => ({
  ...describeParams(params),
  weeks: weeks === undefined ? [] : [weeks],
});

/**
 * True if the typed values can't belong to the person described before. 0 weeks of pregnancy, which mean "after the
 * birth", are ignored, because the woman described before may have given birth since.
 */
export const isOtherPerson = ({ age, sex, weeks }: Description, before: Description): boolean =>
  contradicts({ age, sex, weeks: weeks?.filter(count => count > 0) }, before);

const ANY_CHILD: AgeRange = [0, CHILD_BELOW_YEARS];
const ANY_ADULT: AgeRange = [CHILD_BELOW_YEARS, 120];

/** Returns a wide age range for a person without a typed age. Empty if the person may be a child or an adult. */
function likelyAges({ wardPatient, params }: SubjectFacts, maternity: Maternity | undefined): AgeRange[] {
  // Without a typed age, `ageForLimits` returns an age only for a child.
  if (wardPatient && ageForLimits(wardPatient) !== undefined) return [ANY_CHILD];
  if (maternity) return [CHILDBEARING_AGES];
  const weightKg = Number(params.weight);
  if (weightKg < CHILD_BELOW_KG) return [];
  return wardPatient || weightKg >= CHILD_BELOW_KG ? [ANY_ADULT] : [];
}

function pregnancyWeeks({ wardPatient, desk, params }: SubjectFacts, maternity: Maternity | undefined): number[] {
  if (maternity === 'post') return [0];
  const typedWeeks = wardPatient ? specToday(wardPatient).ga : (params.ga ?? desk?.values.gaW);
  const weeks = Number.parseFloat(String(typedWeeks));
  return maternity && weeks > 0 ? [weeks] : [];
}

/** Describes the person whose values these are, for a comparison with the person whom a question mentions. */
export function describeSubject(agent: AgentDef, facts: SubjectFacts): Description {
  const { age, sex, weight } = describeParams(facts.params);
  const maternity = subjectMaternity(agent, facts);
  return {
    age: age?.length ? age : likelyAges(facts, maternity),
    sex: maternity ? ['F'] : sex,
    weight,
    weeks: pregnancyWeeks(facts, maternity),
    identity: facts.wardPatient ? [facts.wardPatient.id] : [],
  };
}

/** Returns the pregnancy or birth that decides which values are critical. Fields count more than words in questions. */
function maternityForLimits(agent: AgentDef, facts: SubjectFacts, ageYears: number | undefined): Maternity | undefined {
  const { flags, safety, statedMaternity } = facts;
  const recordedOrTyped = subjectMaternity(agent, facts);
  if (recordedOrTyped) return recordedOrTyped;
  // The flag 妊娠/产后 on the bedside tab means "pregnant or after a birth". So the clearer values above come first.
  if (flags.includes('pregnant') || safety.preg === 'preg') return 'preg';
  if (safety.preg === 'lact') return 'post';
  // In a question about a child, "产后 3 天" (3 days after the birth) means the child's own birth.
  const isChild = Number(ageYears) < CHILDBEARING_AGES[0];
  return isChild ? undefined : statedMaternity;
}

const weeksAtDesk = ({ values: { gaW: weeks, gaD: days } }: DeskState) => Number(weeks) + Number(days || 0) / 7;

/** Returns the facts about a person that decide which values are critical and which scores apply. */
export function subjectPerson(agent: AgentDef, facts: SubjectFacts): Person {
  const { wardPatient, desk, params, safety } = facts;
  const isPaediatric = agent.id === 'peds';
  const recorded = wardPatient ? patientPerson(wardPatient) : {};
  // At the children's agent, the typed weeks say in which week of the pregnancy the child was born.
  const typedBirthWeeks = isPaediatric && desk ? weeksAtDesk(desk) : undefined;
  const typedAge = params.age === undefined ? undefined : Number(params.age);
  const age = typedAge ?? recorded.age ?? facts.statedAge ?? assumedChildAge(isPaediatric);
  return withoutUndefined<Person>({
    ...recorded,
    birthWeeks: typedBirthWeeks || recorded.birthWeeks,
    age,
    renal: safety.renal || undefined,
    rising: hasCreatinineRisen(params.cr, safety.crBefore) || undefined,
    maternity: maternityForLimits(agent, facts, age),
  });
}
